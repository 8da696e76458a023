using Engine;

namespace LanternBeat.Menus;

/// <summary>A screen inside mode select. It is inactive while it isn't shown.</summary>
public sealed class SubScreen : Component
{
    /// <summary>Raised every time the screen is shown.</summary>
    public SceneEvent onShown = new();

    /// <summary>Goes back to where the screen was opened from.</summary>
    public void Close() => Object.FindAbove<ModeSelectController>()?.CloseSubScreen();

    protected override void OnEnable() => onShown.Invoke();
}
