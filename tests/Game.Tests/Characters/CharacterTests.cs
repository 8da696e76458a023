/*
 * Tests the default player's singing, dancing, missing and placing against its real animations.
 * The constructor puts a new character into a new scene for each test. Calls such as Sing and Tick
 * change its state at once, while scene.Run lets time pass so that animations can end; many tests
 * depend on that order. Results are read from curAnim or from the animator's state.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace LanternBeat.Characters;

public class CharacterTests
{
    private readonly TestScene scene = new(Assets.Folder);
    private readonly Character character;

    public CharacterTests() => character = scene.Add("Characters/stage/default-player").Need<Character>();

    /// <summary>
    /// Mirroring swaps the outer directions within each set of four: 0 becomes 3, and 7 becomes 4.
    /// The inner ones, such as 1, keep their animation.
    /// </summary>
    [Theory]
    [InlineData(false, 0, "Sing0")]
    [InlineData(false, 6, "Sing6")]
    [InlineData(true, 0, "Sing3")]
    [InlineData(true, 7, "Sing4")]
    [InlineData(true, 1, "Sing1")]
    public void SingsInTheDirectionThatPlayersSee(bool isMirrored, int direction, string expected)
    {
        character.isSwapCharacter = isMirrored;

        character.Sing(direction);

        Assert.Equal((expected, expected), (character.curAnim, character.animator!.StateName));
    }

    [Fact]
    public void WithoutASecondSetItSingsTheFirst()
    {
        scene.Step();
        // This machine has Sing0 to Sing3 and no second set. Direction 7 therefore falls back to 7
        // - 4 = 3, which mirroring turns into 0.
        character.animator!.machine = Machine("""<state name="idle"/><state name="Sing{0-3}" on="Sing{}"/>""");
        character.isSwapCharacter = true;

        character.Sing(7);

        Assert.Equal("Sing0", character.curAnim);
    }

    [Fact]
    public void DancesToBothSidesOnceItHasStoppedSinging()
    {
        character.Sing(2);
        // Still singing, so this beat must not start a dance.
        character.Tick(120);
        Assert.Equal("Sing2", character.curAnim);

        scene.Run(0.4f);
        // The query is lazy: the ticks happen while Assert.Equal reads the steps, after the
        // singing has ended.
        var steps = Enumerable.Range(0, 3).Select(_ =>
        {
            character.Tick(120);
            return character.curAnim;
        });

        Assert.Equal(["danceRight", "danceLeft", "danceRight"], steps);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(4)]
    public void IdleMovementsFitTheTempo(int everyBeats)
    {
        character.danceEveryNumBeats = everyBeats;

        character.SetIdleSpeed(60);   // the song began slowly
        character.SetIdleSpeed(180);

        // At 180 beats a minute a beat lasts a third of a second. Whole-number division makes the
        // upper limit one beat for 1 and 2, and two beats for 4, so a movement may then last from
        // 0.17 to 0.67 s.
        float seconds = character.idleClip!.Length / character.idleSpeed, beat = 60 / 180f;
        Assert.InRange(seconds, beat * 0.5f, beat * Math.Max(1, everyBeats / 2));
    }

    [Fact]
    public void NothingInterruptsANamedAnimationButItsOwnEnd()
    {
        character.PlayAnimationByName("Hey");
        scene.Run(0.5f);
        character.PlayAnimationByName("jump");
        // "Hey" began 0.9 s ago and "jump" 0.4 s ago. The end planned for the first must not
        // release the second, which is over 0.3 s later.
        scene.Run(0.4f);   // the first would have ended by now

        character.Sing(1);
        character.MissNote(1);
        character.Idle(120);
        Assert.Equal("jump", character.animator!.StateName);

        scene.Run(0.3f);
        character.Sing(1);
        Assert.Equal("Sing1", character.animator.StateName);
    }

    [Theory]
    [InlineData("lose", "lose")]
    [InlineData("Left-sw", "danceLeft-sway")]
    [InlineData("nothing", "idle_stop")]
    public void FindsAnimationsByAPartOfTheirName(string asked, string expected)
    {
        character.PlayAnimationByName(asked);

        Assert.Equal((expected, expected != "idle_stop"), (character.animator!.StateName, character.isPlayingNamedAnimation));
    }

    [Fact]
    public void HeldNotesAreSungAgainUntilTheyEnd()
    {
        character.singDuration = 1;   // 1 * 0.33 steps of 0.5 s
        character.SingLongStart(5);
        scene.Run(0.1f);
        float before = character.longSingTimer;
        scene.Run(0.1f);
        // The repeat comes after about 0.165 s, between the looks at 0.1 and 0.2 s. A timer that
        // starts over there is lower at the second look.
        Assert.True(character.longSingTimer < before);

        character.SingLongEnd(5);
        Assert.Equal((false, "idle_stop"), (character.isLongSinging, character.animator!.StateName));
    }

    [Fact]
    public void AMissColoursItUntilItSingsAgain()
    {
        character.MissNote(0);
        // Kept before the next note, because singing sets the tint back to white.
        var missed = character.Object.Tint;
        character.Sing(0);

        Assert.NotEqual(Colour.White, missed);
        Assert.Equal(Colour.White, character.Object.Tint);
    }

    /// <summary>
    /// Spaces and capitals don't matter, a number is taken as the role itself, and unknown text
    /// gives 0.
    /// </summary>
    [Theory]
    [InlineData(" GF ", 2)]
    [InlineData("Dad", 1)]
    [InlineData("1", 1)]
    [InlineData("somebody", 0)]
    public void TextsNameRoles(string text, int role) => Assert.Equal(role, Character.GetCharacterType(text));

    [Fact]
    public void FeetStayOnTheirPlaceWhateverTheSize()
    {
        // Mirrored and halved before it is placed, so the feet must reach the asked position
        // despite the scale.
        character.Object.LocalScale = new(-0.5f, 0.5f, 0);
        character.SetPosition(new Vector3(2, -1, 0));

        Assert.Equal(new(2, -1, 0), character.GetFootPosition());
        Assert.True(character.GetCenterPosition().Y > character.GetFootPosition().Y);
    }

    [Fact]
    public void SortingKeepsPartsInTheirOrder()
    {
        character.SetSortingOrder(30);

        Assert.Equal([30, 31], character.spriteRenderers.Select(r => r.SortingOrder));
    }

    [Fact]
    public void AFastSongMakesNoGarbage()
    {
        void Play()
        {
            for (int note = 0; note < 200; note++)
            {
                character.Sing(note % 8);
                if (note % 4 == 0)
                    character.Tick(180);
                scene.Step();
                character.SingLongStart(note % 8);
                scene.Step();
                character.SingLongEnd(note % 8);
                character.MissNote(note % 8);
                scene.Step();
            }
        }

        // The first round lets one-time costs such as compiling and filling caches happen, so that
        // just the repeated work is measured.
        Play();
        Assert.Equal(0, Garbage.Of(Play));
    }

    private static Machine Machine(string states)
    {
        // A scene with this single file becomes the source for Resources, so "few" is found there
        // and not among the game's assets.
        _ = new TestScene(("few.machine.xml", $"<machine>{states}</machine>"));
        return Resources.Load<Machine>("few")!;
    }
}
