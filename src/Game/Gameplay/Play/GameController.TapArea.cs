using System.Numerics;
using Engine;
using LanternBeat.Ads;
using LanternBeat.Core;
using LanternBeat.Tools;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

// The tap line and the drums on it: where they are and what they look like.
public partial class GameController
{
    protected const float Translucent = 155 / 255f;

    private (float From, float To) tapAreaWay, tapArea2Way;
    private float stageLift;

    public SceneObject tTapArea;
    public LaneCloth? cloth;

    /// <summary>Of notes that rise.</summary>
    public SceneObject? tTapArea2;

    /// <summary>What notes are judged at, where that is not the tap area.</summary>
    public SceneObject? perfectArea;

    public SceneObject? gDefaultTapArea;
    public TapAreaController? tapAreaController;
    public TapAreaController? tapAreaController2;

    // By lane, for tap areas without a controller.
    public List<ImageAnimate> listTouchEffect = [];
    public List<ImageAnimate> listNoteTargetEffect = [];

    // As they were in this frame.
    public Vector3 tTapAreaPosition { get; set; }
    public Vector3 tTapArea2Position { get; set; }

    public float tapAreaPositionY { get; set; }
    public float tapArea2PositionY { get; set; }

    /// <summary>Where the player wants the line, but above a banner.</summary>
    public virtual float CalculateTapAreaPositionY()
    {
        if (IsHasNoteDownToUp())
            return GameConfig.LINE_POS_Y;
        float wanted = SettingController.TapAreaPosition;
        return SettingController.TapAreaPositionSetting == 0 && BannerTop is { } banner
            ? Math.Max(wanted, banner + GameConfig.LINE_POS_Y_OFFSET_LOW)
            : wanted;
    }

    public virtual void LoadTapAreaPositionConfig() =>
        (tapAreaPositionY, tapArea2PositionY) = (CalculateTapAreaPositionY(), GameConfig.PERFECT_LINE_POS_Y);

    /// <summary>Brings the drums to their line.</summary>
    /// <param name="seconds">How long they take.</param>
    public virtual void UpdateTapAreaPosition(float seconds)
    {
        foreach (var lane in defaulBoxPos)
            lane.LocalPosition.Z = tTapArea.Position.Z;
        if (cloth is not null && cloth.ShowAbove(tapAreaPositionY * layoutScale))
            LiftStage(cloth.Lift);
        tapAreaWay = (tTapArea.LocalPosition.Y, tapAreaPositionY * layoutScale);
        tapArea2Way = (tTapArea2?.LocalPosition.Y ?? 0, tapArea2PositionY * layoutScale);
        if (seconds > 0)
            this.Tween(seconds, Ease.OutQuad, static (c, t) => c.SlideTapAreas(t), static c => c.RefreshTimeMoving(), nameof(tTapArea));
        else
            SlideTapAreas(1);
        RefreshTimeMoving();
    }

    /// <summary>Follows what has changed around the line, such as a banner.</summary>
    public virtual void RefreshTapAreaPosition()
    {
        float moved = CalculateTapAreaPositionY() - tapAreaPositionY;
        if (moved == 0)
            return;
        tapAreaPositionY += moved;
        UpdateTapAreaPosition(0);
        UpdateBoxPosition(moved);
    }

    public virtual void SetTapAreaTransparent()
    {
        float alpha = SettingController.TapAreaTransparentEnabled ? Translucent : 1;
        tapAreaController?.UpdateTransparent(alpha);
        tapAreaController2?.UpdateTransparent(alpha);
    }

    public virtual void ResetTapAreaLayers()
    {
        tTapArea.Layer = "Default";
        if (tTapArea2 is not null)
            tTapArea2.Layer = "Default";
    }

    /// <summary>Takes other drums.</summary>
    public virtual void ChangeTapArea(SceneObject look)
    {
        var old = tTapArea;
        (tTapArea, tapAreaController) = Replace(old, tapAreaController, look, listTouchEffect);
        if (HasSecondTapArea() && tTapArea2 is { } second)
            (tTapArea2, tapAreaController2) = Replace(second, tapAreaController2, look, listNoteTargetEffect);
        SetTapAreaTransparent();
        ResetTapAreaLayers();
    }

    /// <summary>What notes are judged at.</summary>
    public virtual SceneObject GetPerfectArea(bool bottomToTop) => tTapArea;

    /// <summary>As it was in this frame.</summary>
    public virtual Vector3 GetPerfectAreaPosition(bool bottomToTop) => tTapAreaPosition;

    public virtual List<ImageAnimate> GetListTouchEffect() => listTouchEffect;

    public virtual bool HasSecondTapArea() => IsHasNoteDownToUp();

    /// <summary>The height of a banner's upper edge; null without one.</summary>
    protected float? BannerTop => AdsManager.Instance is { } ads && ads.IsBannerDisplayed()
        ? (ads.GetBannerHeight() / Screen.Scale / Screen.Layout.Y * 2 - 1) * ViewSize(mainCamera)
        : null;

    /// <summary>Everything in a frame goes by the same lines.</summary>
    protected void ReadLines()
    {
        tTapAreaPosition = tTapArea.Position;
        tTapArea2Position = tTapArea2?.Position ?? tTapArea2Position;
        (topLinePosition, bottomLinePosition) = (topTransform.Position, bottom1Transform.Position);
        touchUnit = GetMultiTouchArea();
        KeepKeysOnLanes();
    }

    private void LiftStage(float lift)
    {
        background.LocalPosition.Y += lift - stageLift;
        stageLift = lift;
        if (movingTime > 0)
            ResetBoxPositions();
    }

    private void SlideTapAreas(float t)
    {
        tTapArea.LocalPosition.Y = float.Lerp(tapAreaWay.From, tapAreaWay.To, t);
        if (HasSecondTapArea() && tTapArea2 is not null)
            tTapArea2.LocalPosition.Y = float.Lerp(tapArea2Way.From, tapArea2Way.To, t);
        PlaceLaneKeys();
    }

    private (SceneObject, TapAreaController?) Replace(SceneObject old, TapAreaController? drums, SceneObject look, List<ImageAnimate> animations)
    {
        var fresh = look.Clone(old.Parent, active: false);
        fresh.Position = old.Position;
        for (int i = old.Children.Count - 1; drums is not null && i >= 0; i--)
            if (!drums.IsDrum(old.Children[i]))
                old.Children[i].SetParent(fresh, stayInPlace: true);

        musicController.Remove(old);
        old.DestroyNow();
        animations.Clear();
        fresh.GetAllBelow(animations);
        musicController.Add(fresh);
        fresh.SetActive(true);
        return (fresh, fresh.Get<Animator>() is null ? null : fresh.Get<TapAreaController>());
    }
}
