using System.Numerics;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>An item that helps the player for a while after it was touched.</summary>
public class LuckyItem : Component
{
    /// <summary>Scale while it is shown beside the health bar.</summary>
    protected const float BesideBar = 0.5f;

    private const float PulseSeconds = 0.2f;

    // Half the size of the area in which it can be touched, in units.
    public float offsetTouchX = 2, offsetTouchY = 2;

    public Sound? activateSoundEff;

    /// <summary>Its place beside the health bar, in pixels from the bar's right end.</summary>
    public Vector2 besideBar;

    private double activatedAt;

    /// <summary>Whether it waits to be touched.</summary>
    public bool IsStarted { get; private set; }

    public bool IsActivated { get; private set; }

    public bool IsActivating => IsActivated && Time.SinceStart < activatedAt + Info.timeActivating;

    public float ScoreBoostRate => Info.scoreBoostRate;

    public bool IsNotLoseHpWhenTouchWrong => Info.isNotLoseHpWhenTouchWrong;

    public bool IsNoteLoseHpWhenMissNote => Info.isNotLoseHPWhenMissNote;

    protected LuckyItemInfo Info { get; private set; } = new();

    protected static GameController? Play => GameController.THIS;

    /// <summary>Puts it into the play. Items are reused, so this also resets it.</summary>
    public virtual void Init(LuckyItemInfo info)
    {
        (Info, IsStarted, IsActivated) = (info, true, false);
        SetActive(true);
    }

    public virtual bool CanActivate() => true;

    /// <summary>Called when it was touched.</summary>
    public virtual void OnActivate()
    {
        if (!IsActivated)
            (IsActivated, activatedAt) = (true, Time.SinceStart);
    }

    /// <summary>Removes it, because it wasn't touched in time.</summary>
    public virtual void End()
    {
        IsStarted = false;
        SetActive(false);
    }

    /// <param name="point">World position.</param>
    public virtual bool IsTouched(Vector3 point)
    {
        var off = Vector3.Abs(point - Object.Position);
        return off.X <= offsetTouchX && off.Y <= offsetTouchY;
    }

    protected virtual void OnFinishActivating()
    {
        StopMoving();
        SetActive(false);
    }

    protected override void OnUpdate()
    {
        if (!IsActivated || IsActivating)
            return;
        IsActivated = false;
        OnFinishActivating();
    }

    protected void Take()
    {
        IsStarted = false;
        if (activateSoundEff is { } sound)
            AudioManager2.Instance.PlaySFX(sound);
    }

    /// <summary>Moves it from the field to the interface, without a visible jump. Returns its place beside the health bar.</summary>
    protected Vector3 GoToBar()
    {
        var play = Play!;
        var bar = play.healthBar.Object;
        if (Object.Layer != Layers.Interface)
        {
            var seen = play.mainCamera.ToScreen(Object.Position);
            Object.LocalScale *= play.mainCamera.Zoom / Screen.UnitPixels;
            Object.SetParent(bar.Parent);
            Object.Layer = Layers.Interface;
            Object.Position = new(seen, 0);
            Object.Index = Math.Max(bar.Index, play.gameUI.numbers?.Index ?? 0) + 1;   // above the numbers, below all panels
        }

        return bar.LocalPosition + new Vector3(bar.Size.X / 2 + besideBar.X, besideBar.Y, 0);
    }

    protected void Pulse()
    {
        Object.LocalScale = new(BesideBar, BesideBar, 1);
        Object.ScaleTo(BesideBar * 1.4f, PulseSeconds).Repeat(backAndForth: true);
    }

    protected void StopMoving() => Tweens.Stop(Object);
}
