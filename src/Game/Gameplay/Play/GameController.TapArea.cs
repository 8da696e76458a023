using Engine;
using LanternBeat.Ads;
using LanternBeat.Core;
using LanternBeat.Tools;

namespace LanternBeat.Gameplay;

// The tap line and the drums on it: where they are and what they look like.
public partial class GameController
{
    protected const float Translucent = 155 / 255f;

    // In units: what numbers take of the view, and the tallest singers.
    private const float NumbersHeight = 2.2f;
    private const float SingersHeight = 2.7f;

    /// <summary>Where the lanes are all that is beside the stage; 0 leaves it to the player.</summary>
    public float lineHeight;

    private (float From, float To) tapAreaWay;
    private float stageLift;

    // Names of old for what the sides have.
    public SceneObject tTapArea => side.line;
    public SceneObject? tTapArea2 => otherSide?.line;
    /// <summary>The height of the line on its side, as if the view were as large as it was laid out for.</summary>
    public float tapAreaPositionY { get; set; }

    /// <summary>Where the player wants the line, but above a banner.</summary>
    public virtual float CalculateTapAreaPositionY()
    {
        if (isNoteDownToUp)
            return GameConfig.PERFECT_LINE_POS_Y;
        if (lineHeight != 0)
            return Math.Max(lineHeight, BannerTop + BoxBase.SIZE_X ?? float.MinValue);
        float wanted = Math.Min(SettingController.TapAreaPosition, GameConfig.LINE_POS_Y_HIGH);   // it could be put higher once
        return SettingController.TapAreaPositionSetting == 0 && BannerTop is { } banner
            ? Math.Max(wanted, banner + GameConfig.LINE_POS_Y_OFFSET_LOW)
            : wanted;
    }

    public virtual void LoadTapAreaPositionConfig() => tapAreaPositionY = CalculateTapAreaPositionY();

    /// <summary>Brings the drums to their line.</summary>
    /// <param name="seconds">How long they take.</param>
    public virtual void UpdateTapAreaPosition(float seconds)
    {
        tapAreaWay = (tTapArea.LocalPosition.Y, tapAreaPositionY * layoutScale);
        if (!isNoteDownToUp && side.cloth is { } cloth && cloth.ShowAbove(tapAreaWay.To))
            LiftStage(cloth.Lift);
        SlideTapAreas(1);
        RefreshTimeMoving();   // notes go as far as the drums will be, wherever these are now
        if (seconds <= 0)
            return;
        SlideTapAreas(0);
        this.Tween(seconds, Ease.OutQuad, static (c, t) => c.SlideTapAreas(t), id: nameof(tTapArea));
    }

    /// <summary>Follows what has changed around the line, such as a banner.</summary>
    public virtual void RefreshTapAreaPosition()
    {
        float line = CalculateTapAreaPositionY();
        if (line == tapAreaPositionY)
            return;
        tapAreaPositionY = line;
        UpdateTapAreaPosition(0);
        if (movingTime > 0)
            ResetBoxPositions();
    }

    public virtual void SetTapAreaTransparent()
    {
        float alpha = SettingController.TapAreaTransparentEnabled ? Translucent : 1;
        side.drums?.UpdateTransparent(alpha);
        otherSide?.drums?.UpdateTransparent(alpha);
    }

    public virtual void ResetTapAreaLayers()
    {
        side.line.Layer = Layers.Default;
        otherSide?.line.Layer = Layers.Default;
    }

    /// <summary>Takes other drums.</summary>
    public virtual void ChangeTapArea(SceneObject look)
    {
        Replace(side, look);
        if (otherSide is not null)
            Replace(otherSide, look);
        SetTapAreaTransparent();
        ResetTapAreaLayers();
    }

    /// <summary>The height of a banner's upper edge; null without one.</summary>
    protected float? BannerTop => AdsManager.Instance is { } ads && ads.IsBannerDisplayed()
        ? (ads.GetBannerHeight() / Screen.Scale / Screen.Layout.Y * 2 - 1) * StageCamera.ViewSize(mainCamera)
        : null;

    /// <summary>Everything in a frame goes by the same lines.</summary>
    protected void ReadLines()
    {
        side.Read();
        otherSide?.Read();
        touchUnit = GetMultiTouchArea();
    }

    /// <summary>Singers shrink with the room that is left, so that no face is behind the numbers.</summary>
    private void LiftStage(float lift)
    {
        background.LocalPosition.Y += lift - stageLift;
        stageLift = lift;
        float room = StageCamera.ViewSize(mainCamera) - NumbersHeight - background.LocalPosition.Y;
        if (mapData?.Object.Child("Characters") is { } singers)
            singers.LocalScale = new(Math.Min(1, room / SingersHeight));
        if (movingTime > 0)
            ResetBoxPositions();
    }

    private void SlideTapAreas(float t)
    {
        side.line.LocalPosition.Y = float.Lerp(tapAreaWay.From, tapAreaWay.To, t);
        otherSide?.line.LocalPosition.Y = side.line.LocalPosition.Y;
        PlaceLaneKeys();
    }

    private void Replace(FieldSide on, SceneObject look)
    {
        if (on.drums is null && on.plainDrums.Count == 0)
            return;   // the mode has none
        var old = on.line;
        var fresh = look.Clone(old.Parent, active: false);
        fresh.LocalPosition = old.LocalPosition;
        for (int i = old.Children.Count - 1; on.drums is not null && i >= 0; i--)
            if (!on.drums.IsDrum(old.Children[i]))
                old.Children[i].SetParent(fresh, stayInPlace: true);

        musicController.Remove(old);
        old.DestroyNow();
        musicController.Add(fresh);
        fresh.SetActive(true);
        on.TakeDrums(fresh);
    }
}
