using Engine;

namespace LanternBeat.Menus;

/// <summary>A screen that lies in mode select. It sleeps while it isn't seen.</summary>
public sealed class SubScreen : Component
{
    /// <summary>It has been opened, perhaps once more.</summary>
    public SceneEvent onShown = new();

    /// <summary>Hides it; mode select forgets that it was open.</summary>
    public void Close() => Object.FindAbove<ModeSelectController>()?.CloseSubScreen();

    protected override void OnEnable() => onShown.Invoke();
}
