using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Lets all characters on the stage play the same animation whenever its object is shown.</summary>
[ForStages]
public sealed class Cheer : Component
{
    /// <summary>Name of an animation that all characters have.</summary>
    public string movement = "win";

    protected override void OnEnable()
    {
        foreach (var character in GameController.THIS?.mapData?.Everybody() ?? [])
            character.PlayAnimationByName(movement);
    }
}
