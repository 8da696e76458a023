using Engine;

namespace LanternBeat.Menus;

/// <summary>Hides a way to play that doesn't exist yet.</summary>
public sealed class ModeTile : Component
{
    /// <summary>What it is played in.</summary>
    public string scene = "";

    protected override void OnStart() => SetActive(Scenes.Exists(scene));
}
