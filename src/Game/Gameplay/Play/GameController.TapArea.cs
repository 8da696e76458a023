using Engine;
using LanternBeat.Ads;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

// Place and look of the tap line and its drums.
public partial class GameController
{
    protected const float Translucent = 155 / 255f;

    // Heights in units: of the numbers at the upper edge, and of the tallest singers.
    private const float NumbersHeight = 2.2f;
    private const float SingersHeight = 2.7f;

    /// <summary>Fixed height of the tap line, in units, for modes with a layout of their own; 0 uses the player's setting.</summary>
    public float lineHeight;

    private (float From, float To) tapAreaWay;
    private float stageLift;

    // Older names for members of the two sides.
    public SceneObject tTapArea => side.line;
    public SceneObject? tTapArea2 => otherSide?.line;

    /// <summary>Height of the tap line in units of the layout; <see cref="layoutScale"/> times this is its real height.</summary>
    public float tapAreaPositionY { get; set; }

    /// <summary>Returns the height that the player has chosen for the line, or a higher one above a banner.</summary>
    public virtual float CalculateTapAreaPositionY()
    {
        if (isNoteDownToUp)
            return GameConfig.PERFECT_LINE_POS_Y;
        if (lineHeight != 0)
            return Math.Max(lineHeight, BannerTop + BoxBase.SIZE_X ?? float.MinValue);
        float wanted = Math.Min(Settings.TapAreaPosition, GameConfig.LINE_POS_Y_HIGH);   // older versions allowed higher lines
        return Settings.TapAreaPositionSetting == 0 && BannerTop is { } banner
            ? Math.Max(wanted, banner + GameConfig.LINE_POS_Y_OFFSET_LOW)
            : wanted;
    }

    /// <summary>Whether the stage stands higher, to make room for a raised line.</summary>
    internal bool IsStageLifted => stageLift > 0;

    /// <summary>Parent of the singers. It shrinks when a raised stage leaves them too little room.</summary>
    protected virtual SceneObject? Singers => mapData?.Object.Child("Characters");

    /// <summary>Whether keys play notes. Otherwise they control what lies over the play.</summary>
    protected internal virtual bool KeysPlay => gameState is GameState.PREPARING or GameState.PLAYING || gameState == GameState.PAUSE_TUTORIAL && canTouchedNote;

    protected internal virtual void GiveKeysToLanes() => laneKeys.GiveToLanes();

    public virtual void LoadTapAreaPositionConfig() => tapAreaPositionY = CalculateTapAreaPositionY();

    /// <summary>Moves the drums to the height of the line.</summary>
    /// <param name="seconds">Duration of the movement; 0 moves them at once.</param>
    public virtual void UpdateTapAreaPosition(float seconds)
    {
        tapAreaWay = (tTapArea.LocalPosition.Y, tapAreaPositionY * layoutScale);
        if (!isNoteDownToUp && side.cloth is { } cloth && cloth.ShowAbove(tapAreaWay.To))
            LiftStage(cloth.Lift);
        SlideTapAreas(1);
        RefreshTimeMoving();   // measured with the drums at their final height
        if (seconds <= 0)
            return;
        SlideTapAreas(0);
        this.Tween(seconds, Ease.OutQuad, static (c, t) => c.SlideTapAreas(t), id: nameof(tTapArea));
    }

    /// <summary>Recalculates the height of the line, for example after a banner has appeared.</summary>
    public virtual void RefreshTapAreaPosition()
    {
        float line = CalculateTapAreaPositionY();
        if (line == tapAreaPositionY)
            return;
        tapAreaPositionY = line;
        UpdateTapAreaPosition(0);
        if (lookAheadTime > 0)
            ResetBoxPositions();
    }

    public virtual void SetTapAreaTransparent()
    {
        float alpha = Settings.TapAreaTransparentEnabled ? Translucent : 1;
        side.drums?.UpdateTransparent(alpha);
        otherSide?.drums?.UpdateTransparent(alpha);
    }

    public virtual void ResetTapAreaLayers()
    {
        side.line.Layer = Layers.Default;
        otherSide?.line.Layer = Layers.Default;
    }

    /// <summary>Replaces the drums.</summary>
    /// <param name="look">New drums of the player; null keeps the old ones.</param>
    /// <param name="otherLook">New drums of the other side, if there is one; null keeps the old ones.</param>
    public virtual void ChangeTapArea(SceneObject? look, SceneObject? otherLook)
    {
        Replace(side, look);
        Replace(otherSide, otherLook);
        SetTapAreaTransparent();
        ResetTapAreaLayers();
    }

    /// <summary>Height of the banner's upper edge, in units; null without a banner.</summary>
    protected float? BannerTop => AdsManager.Instance is { } ads && ads.IsBannerDisplayed()
        ? (ads.GetBannerHeight() / Screen.Scale / Screen.Layout.Y * 2 - 1) * StageCamera.ViewSize(mainCamera)
        : null;

    /// <summary>Reads the places of the lines once a frame, so that everything uses the same ones.</summary>
    protected void ReadLines()
    {
        side.Read();
        otherSide?.Read();
        TouchUnit = GetMultiTouchArea();
    }

    /// <summary>Raises the stage. Singers shrink if too little room is left, so that no face is behind the numbers.</summary>
    private void LiftStage(float lift)
    {
        background.LocalPosition.Y += lift - stageLift;
        stageLift = lift;
        float room = StageCamera.ViewSize(mainCamera) - NumbersHeight - background.LocalPosition.Y;
        Singers?.LocalScale = new(Math.Min(1, room / SingersHeight));
        if (lookAheadTime > 0)
            ResetBoxPositions();
    }

    private void SlideTapAreas(float t)
    {
        side.line.LocalPosition.Y = float.Lerp(tapAreaWay.From, tapAreaWay.To, t);
        otherSide?.line.LocalPosition.Y = side.line.LocalPosition.Y;
        laneKeys.Place();
    }

    private void Replace(FieldSide? on, SceneObject? look)
    {
        if (on is null || look is null || on.drums is null && on.plainDrums.Count == 0)
            return;   // the mode has no drums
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
