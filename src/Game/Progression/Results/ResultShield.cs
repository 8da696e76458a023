using Engine;

namespace LanternBeat.Progression;

/// <summary>
/// Covers a result while its numbers count up. Any touch or key shows the rest at once but presses no button, so players who are still
/// drumming choose nothing by accident. After that it lies behind everything else and only listens to the back key.
/// </summary>
public sealed class ResultShield : Widget
{
    private const int Front = 5;
    private const int Behind = -5;
    private const float LiftSeconds = 0.35f;   // so that a touch too many presses nothing

    public SceneEvent onSkip = new();
    public SceneEvent onLeave = new();

    public bool isUp { get; private set; }

    protected override bool HearsKeys => true;

    protected override bool TakesFocus => false;

    /// <summary>Ends the protection after a short moment, when everything is shown.</summary>
    public void Lift() => this.After(LiftSeconds, static shield =>
    {
        shield.isUp = false;
        shield.Object.Order = Behind;
        OpeningQueue.Instance.Release(shield);
    });

    protected override void OnEnable()
    {
        isUp = true;
        OpeningQueue.Instance.Hold(this);
        Object.Order = Front;
    }

    protected override void OnPress(in Touch touch) => Skip();

    protected override bool OnStroke(in Stroke stroke)
    {
        if (stroke.Key == Key.Escape && !stroke.IsRepeat)
            onLeave.Invoke();
        else if (isUp && !stroke.IsRepeat)
            Skip();
        return isUp || stroke.Key == Key.Escape;
    }

    private void Skip()
    {
        if (isUp)
            onSkip.Invoke();
    }
}
