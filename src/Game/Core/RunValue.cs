using Engine;

namespace LanternBeat.Core;

/// <summary>
/// A value that scenes share. It lasts until the game ends, or until the player's progress is deleted, moved away or restored.
/// Then it is the first value again, as in the next run in this process, such as another test.
/// </summary>
internal sealed class RunValue<T>(T first)
{
    private (SceneObject Run, int Player, T Value)? last;

    public T Value
    {
        get => last is var (run, player, value) && run == Scenes.Permanent && player == RunValue.Player ? value : first;
        set => last = (Scenes.Permanent, RunValue.Player, value);
    }
}

/// <summary>Resets all run values together.</summary>
internal static class RunValue
{
    /// <summary>Number of the player whose values count.</summary>
    public static int Player { get; private set; }

    public static void ForgetAll() => Player++;
}
