using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Gives access to the controller of the running play. Its static store methods need no play.</summary>
public sealed partial class GameStatic : Component
{
    private static GameStatic? current;

    public GameController gameController;

    /// <summary>Null outside a play.</summary>
    public static GameStatic? ins => Services.Current(current);

    protected override void OnCreate() => current = this;
}
