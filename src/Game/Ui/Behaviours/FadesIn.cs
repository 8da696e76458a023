using Engine;

namespace LanternBeat.Ui;

/// <summary>Lets a panel that covers the window fade in whenever it opens. It leaves likewise with <see cref="Tweens.Dissolve"/>.</summary>
public sealed class FadesIn : Component
{
    private const float Seconds = 0.12f;
    private const float Faint = 0.02f;   // what can't be seen at all can't be pressed either

    protected override void OnEnable()
    {
        Object.Alpha = Faint;
        Object.FadeTo(1, Seconds);
    }
}
