using Engine;

namespace LanternBeat.Ui;

/// <summary>Fades in a panel that covers the window, every time it opens. <see cref="Tweens.Dissolve"/> fades it out.</summary>
public sealed class FadesIn : Component
{
    private const float Seconds = 0.12f;
    private const float Faint = 0.02f;   // an invisible object can't be pressed

    protected override void OnEnable()
    {
        Object.Alpha = Faint;
        Object.FadeTo(1, Seconds);
    }
}
