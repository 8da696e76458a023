/*
 * Puts a star into its waiting look in Init, with a blinking icon and a hand that points at it,
 * and swaps both for the lit icon in OnActivate. The inherited state decides whether an activation
 * counts, so both methods also call the base class.
 */
using System.Numerics;
using Engine;

namespace LanternBeat.Gameplay;

/// <summary>A star that waits beside the health bar until it is touched.</summary>
public sealed class LuckyStarBoostItem : LuckyItem
{
    private const float BlinkSeconds = 1;
    private const float PointSeconds = 0.3f;
    private const int Points = 10;

    public SceneObject iconOn;
    public SceneObject iconOff;
    public SceneObject iconHand;
    public Button button;

    /// <summary>Always false: it is activated by its own button, not by touches in the lanes.</summary>
    public override bool IsTouched(Vector3 point) => false;

    public override void Init(LuckyItemInfo info)
    {
        base.Init(info);
        // Ends tweens left from earlier, which would go on changing the values set below.
        StopAll();
        Object.LocalPosition = GoToBar();
        Object.LocalScale = new(BesideBar, BesideBar, 1);
        iconOn.SetActive(false);
        iconOff.SetActive(true);
        button.Enabled = true;
        iconOff.Alpha = 1;
        iconOff.FadeTo(0.5f, BlinkSeconds).Repeat(backAndForth: true);
        iconHand.SetActive(true);
        iconHand.LocalPosition.Y = 0;
        // Twenty moves of 0.3 seconds, ten there and ten back, take 6 seconds, the same as the
        // delay that hides the hand.
        iconHand.MoveYTo(-40, PointSeconds).Repeat(2 * Points - 1, backAndForth: true);
        this.After(2 * Points * PointSeconds, static star => star.iconHand.SetActive(false));
    }

    public override void OnActivate()
    {
        if (IsActivated || !IsStarted)
            return;
        Take();
        StopAll();
        button.Enabled = false;
        iconOff.SetActive(false);
        iconHand.SetActive(false);
        iconOn.SetActive(true);
        Pulse();
        base.OnActivate();
    }

    private void StopAll()
    {
        StopMoving();
        Tweens.Stop(iconOff);
        Tweens.Stop(iconHand);
    }
}
