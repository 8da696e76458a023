using Engine;

namespace LanternBeat.Progression;

/// <summary>
/// Covers a result while that is revealed. Any finger or key shows the rest at once, and presses nothing else: who still drums chooses nothing.
/// Afterwards it lies behind all, where it hears the back key.
/// </summary>
public sealed class ResultShield : Widget
{
    private const int Front = 5;
    private const int Behind = -5;
    private const float LiftSeconds = 0.35f;   // for the finger that was one too many

    public SceneEvent onSkip = new();
    public SceneEvent onLeave = new();

    public bool isUp { get; private set; }

    protected override bool HearsKeys => true;

    protected override bool TakesFocus => false;

    /// <summary>All is shown. What can be chosen may be pressed in a moment.</summary>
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
        if (stroke.Key == Key.Escape)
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
