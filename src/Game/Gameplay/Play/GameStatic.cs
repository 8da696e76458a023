using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Stands in a play scene and names its controller. Its store operations need no scene.</summary>
public sealed partial class GameStatic : Component
{
    private static GameStatic? current;

    public GameController gameController;

    /// <summary>Null outside a play.</summary>
    public static GameStatic? ins => Services.Current(current);

    protected override void OnCreate() => current = this;
}
