using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Everybody on the stage does the same whenever its object is shown.</summary>
[ForStages]
public sealed class Cheer : Component
{
    /// <summary>A movement that all characters know.</summary>
    public string movement = "win";

    protected override void OnEnable()
    {
        foreach (var character in GameController.THIS?.mapData?.Everybody() ?? [])
            character.PlayAnimationByName(movement);
    }
}
