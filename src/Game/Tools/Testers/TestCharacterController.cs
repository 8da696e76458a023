using Engine;
using LanternBeat.Characters;
using LanternBeat.Gameplay;

namespace LanternBeat.Tools;

/// <summary>
/// Lets testers control the character of a test scene with the arrow keys. With key 0 these hold notes, with 1 they tap and
/// with 2 they miss them. Special keys play special animations.
/// </summary>
public sealed class TestCharacterController : Component
{
    private static readonly Key[] Directions = [Key.Left, Key.Down, Key.Up, Key.Right];

    /// <summary>Used if the scene has no character.</summary>
    public Animator? animator;

    public string[] specialAnims = ["jump"];

    /// <summary>One for each special animation.</summary>
    public Key[] specialKeys = [Key.Space];

    private Character? character;
    private Mode mode = Mode.Hold;

    private enum Mode
    {
        Hold,
        Tap,
        Miss,
    }

    protected override void OnStart()
    {
        character = Scenes.Find<Character>();
        Object.Get<BPMTick>()?.Add(character?.Object);
    }

    protected override void OnUpdate()
    {
        mode = Input.WentDown(Key.Digit0) ? Mode.Hold : Input.WentDown(Key.Digit1) ? Mode.Tap : Input.WentDown(Key.Digit2) ? Mode.Miss : mode;
        for (int direction = 0; direction < Directions.Length; direction++)
        {
            if (Input.WentDown(Directions[direction]))
                Press(direction);
            if (mode == Mode.Hold && Input.WentUp(Directions[direction]))
                character?.SingLongEnd(direction);
        }

        for (int i = 0; i < Math.Min(specialKeys.Length, specialAnims.Length); i++)
            if (Input.WentDown(specialKeys[i]))
                PlaySpecial(specialAnims[i]);
    }

    private void Press(int direction)
    {
        if (mode == Mode.Tap)
            character?.Sing(direction);
        else if (mode == Mode.Miss)
            character?.MissNote(direction);
        else
            character?.SingLongStart(direction);
    }

    private void PlaySpecial(string name)
    {
        if (character is not null)
            character.PlayAnimationByName(name);
        else
            animator?.Play(name);
    }
}
