using Engine;

namespace LanternBeat.Menus;

/// <summary>A screen that lies in mode select. It sleeps while it isn't seen.</summary>
public sealed class SubScreen : Component
{
    /// <summary>Hides it; mode select forgets that it was open.</summary>
    public void Close() => Object.FindAbove<ModeSelectController>()?.CloseSubScreen();
}
