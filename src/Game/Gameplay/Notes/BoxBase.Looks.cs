using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

// Look of a note: pictures, length and drawing order of head, body and end.
public sealed partial class BoxBase
{
    private static readonly Colour MissedColour = new(0.42f, 0.36f, 0.55f);

    private const float RestSeconds = 0.25f;
    private const int PressedBodyOrder = 99;
    private const int PressedEndOrder = 100;
    private const int BehindDrums = -5;
    private const int OwnNotesAbove = 5;

    // Pictures for each lane. Those for the opponent are unlit.
    public List<Picture> iconSpriteList = [], iconSpriteListOpponent = [];
    public List<Picture> lineSpriteList = [], lineSpriteListOpponent = [];
    public List<Picture> lineEndSpriteList = [], lineEndSpriteListOpponent = [];

    public Sprite? icon;
    public Sprite? line;
    public Sprite? lineEnd;

    /// <summary>Tint for each lane.</summary>
    public List<Colour> customColors = [Colour.White, Colour.White, Colour.White, Colour.White];

    private (int Icon, int Line, int LineEnd)? baseOrders;
    private float restSeconds;   // time left until the rest of a released hold has faded

    /// <summary>How late it looks: 0 for its usual colour, 1 for that of missed notes.</summary>
    internal float lateness { get; private set; }

    /// <summary>Length from start to end, in units.</summary>
    public float sizeY { get; private set; }

    private float Scale => side.noteScale * GameConfig.NOTE_SCALE_RATIO;

    // Direction from the start of a hold to its end: 1 is up.
    private float Direction => isNoteDownToUp ? -1 : 1;

    public void setScaleBox(float size)
    {
        if (IsLongNote)
            SetScaleBoxForLongNote(size);
        else
            sizeY = size;
        Object.LocalScale = new(Scale, Scale, 1);
    }

    public void SetScaleBoxForLongNote(float size)
    {
        sizeY = size;
        ShowBody(heldLength, Math.Max(0, size - heldLength));
    }

    /// <summary>Scales a hold with the speed, so that it lasts as long as before.</summary>
    internal void Stretch(float ratio)
    {
        if (!IsLongNote || isTouchEnded)
            return;
        heldLength *= ratio;
        lastRepeatEffectLength *= ratio;
        SetScaleBoxForLongNote(sizeY * ratio);
    }

    private void ShowLane()
    {
        bool isUnlit = !IsPlayed;
        Show(icon, isUnlit ? iconSpriteListOpponent : iconSpriteList);
        Show(line, isUnlit ? lineSpriteListOpponent : lineSpriteList);
        Show(lineEnd, isUnlit ? lineEndSpriteListOpponent : lineEndSpriteList);
        if (Object.Get<NoteSpriteList>() is not { } moving)
            return;
        Animate(icon, isUnlit ? moving.iconSpriteListOpponent : moving.iconSpriteList);
        Animate(line, isUnlit ? moving.lineSpriteListOpponent : moving.lineSpriteList);
        Animate(lineEnd, isUnlit ? moving.lineEndSpriteListOpponent : moving.lineEndSpriteList);
    }

    private void Animate(Sprite? part, List<SpriteListData> lanes)
    {
        if (lane % 4 < lanes.Count)
            part?.Object.Get<ImageAnimate>()?.UpdateSpriteList(lanes[lane % 4].sprites);
    }

    private void Show(Sprite? part, List<Picture> pictures)
    {
        if (part is null)
            return;
        if (lane % 4 < pictures.Count)
            part.picture = pictures[lane % 4];
        part.visible = isShowNote;
    }

    private void ShowHead(bool on)
    {
        if (icon is not null)
            icon.visible = on && isShowNote;
    }

    // The end isn't stretched with the body, but moved to the end of it.
    private void ShowBody(float from, float length)
    {
        if (line is null)
            return;
        (from, length) = (from / Scale, length / Scale);   // the length of a hold must not depend on the scale of notes
        line.visible = isShowNote && length > 0;
        line.size.Y = length;
        line.Object.LocalPosition.Y = from * Direction;
        line.Object.LocalScale.Y = Direction;
        if (lineEnd is null)
            return;
        lineEnd.visible = line.visible;
        lineEnd.Object.LocalPosition.Y = (from + length) * Direction;
        lineEnd.Object.LocalScale.Y = Direction;
    }

    internal void ApplyCustomColor(int lane) => Paint(customColors[lane % customColors.Count]);

    /// <summary>Darkens a note that wasn't hit in time.</summary>
    /// <param name="share">From 0 for its usual colour to 1 for that of missed notes.</param>
    internal void Darken(float share)
    {
        lateness = share;
        var colour = customColors[lane % customColors.Count];
        Paint(Colour.Lerp(colour, colour * MissedColour, share));
    }

    /// <summary>Lets the rest of a hold that was released early darken like a missed note, and fade.</summary>
    private void LetGoOfRest()
    {
        restSeconds = RestSeconds;
        Darken(1);
    }

    internal void FadeRest()
    {
        if (restSeconds <= 0)
            return;
        restSeconds -= Time.Delta;
        Object.Alpha = Math.Max(0, restSeconds / RestSeconds);
        if (restSeconds <= 0)
            ShowBody(0, 0);
    }

    private void Paint(Colour colour)
    {
        Paint(icon, colour);
        Paint(line, colour);
        Paint(lineEnd, colour);
    }

    private static void Paint(Sprite? part, Colour colour)
    {
        if (part is not null)
            part.tint = colour with { A = part.tint.A };
    }

    private void ApplySortingOrders()
    {
        baseOrders ??= (icon?.order ?? 0, line?.order ?? 0, lineEnd?.order ?? 0);
        int lift = boxBaseData.offsetSortingOrder + (isOpponent ? 0 : OwnNotesAbove);
        var (head, body, end) = baseOrders.Value;
        SetOrder(icon, head + lift);
        SetOrder(line, body + lift);
        SetOrder(lineEnd, end + lift);
    }

    /// <summary>
    /// Changes the drawing order of a held note, which runs into its drum. Lit drums are drawn above it. The opponent's drums
    /// don't light up, so its notes are drawn behind them.
    /// </summary>
    private void RaiseBody()
    {
        if (!IsPlayed)
        {
            Sink(line);
            Sink(lineEnd);
            return;
        }

        SetOrder(line, PressedBodyOrder);
        SetOrder(lineEnd, PressedEndOrder);
    }

    private void SetOrder(Sprite? part, int order)
    {
        if (part is not null)
            (part.order, part.Object.Layer) = (order, Object.Layer);
    }

    private static void Sink(Sprite? part)
    {
        if (part is not null)
            (part.order, part.Object.Layer) = (BehindDrums, Layers.Default);
    }
}
