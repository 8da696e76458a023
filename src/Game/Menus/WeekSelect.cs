using Engine;

namespace LanternBeat.Menus;

/// <summary>The story screen: one week at a time.</summary>
public sealed class WeekSelect : Component
{
    private static WeekSelect? current;

    /// <summary>Null while the screen doesn't exist.</summary>
    public static WeekSelect? ins => current.Alive();

    protected override void OnCreate() => current = this;
}
