using Engine;
using LanternBeat.Characters;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

// Look of the bar: two colours, and the faces of both sides on the border between them.
public partial class HealthBar
{
    private const float Seconds = 0.5f;
    private const float Losing = 0.25f;
    private const float Winning = 0.75f;
    private const float Edge = 0.1f;   // least distance of the border from the ends, as a share of the bar, so that both faces stay on it

    /// <summary>The opponent's part, which is drawn over the player's.</summary>
    public Image? fillImage;

    /// <summary>Moves with the border between the two parts. Its parent must be as long as the bar.</summary>
    public SceneObject? iconSlider;

    public Image? myIcon, opIcon;
    public ImageAnimate? myIconAnimate, opIconAnimate;
    public Text? txtHealth;

    // Tinted in the colours of the characters, if these have their own.
    public Image? myHealthImage, opHealthImage;

    private static readonly Colour Shade = new(0.6f, 0.5f, 0.7f);

    private bool isOld;
    private float from, to;
    private (Character? Own, Character? Other, int Band) faces;

    /// <summary>The player's share as it is shown, from 0 to 1. It slides to the real one.</summary>
    public float ShownShare { get; private set; } = 0.5f;

    /// <summary>Marks the bar as changed. It is redrawn once, at the end of the frame.</summary>
    /// <param name="flag">Whether more than the amount may have changed, such as a character. Unused here.</param>
    public virtual void UpdateBar(bool flag) => isOld = true;

    /// <summary>Gives both parts of the bar the colours of their characters, if they have their own.</summary>
    public void TakeColours(Character? player, Character? opponent)
    {
        Paint(myHealthImage, player);
        Paint(opHealthImage, opponent);
        bool hasOwnColours = player is { isCustomHealthBarColor: true } || opponent is { isCustomHealthBarColor: true };
        if (hasOwnColours && myHealthImage is { } own && opHealthImage is { } other && AreAlike(own.tint, other.tint))
            other.tint *= Shade;   // otherwise the two parts couldn't be told apart
    }

    protected override void OnCreate()
    {
        timeBarPosition = timeBarTransformPosition?.LocalPosition ?? default;
        myIconAnimate ??= myIcon?.Object.Get<ImageAnimate>();
        opIconAnimate ??= opIcon?.Object.Get<ImageAnimate>();
        ResetHealthIncreaseRatio();
        ShowShare(ShownShare);
    }

    protected override void OnStart()
    {
        if (myIcon is null || opIcon is null)
            Log.Error("HealthBar: myIcon or opIcon is null");
    }

    protected override void OnAfterUpdate()
    {
        if (!isOld)
            return;
        isOld = false;
        SlideTo(HealthShare);
        txtHealth?.Set($"{(int)currentHealth}");
        if (Play is not { mapData: { } stage })
            return;
        ShowFaces(stage.CurrentMyPlayer, stage.CurrentOpPlayer, HealthShare);
        TakeColours(stage.CurrentMyPlayer, stage.CurrentOpPlayer);
    }

    private static bool AreAlike(Colour a, Colour b) => MathF.Abs(a.R - b.R) + MathF.Abs(a.G - b.G) + MathF.Abs(a.B - b.B) < 0.5f;

    private static void Paint(Image? part, Character? character)
    {
        if (part is not null && character is { isCustomHealthBarColor: true })
            part.tint = character.healthBarColor;
    }

    private static void Show(Image? icon, ImageAnimate? animated, Picture? still, List<Picture> frames)
    {
        if (animated is not null && frames.Count > 0)
            animated.UpdateSpriteList(frames);
        else if (animated is null && icon is not null && still is not null)
            icon.picture = still;
    }

    /// <summary>Slides the border to a share. This replaces a movement that is still running.</summary>
    protected void SlideTo(float share)
    {
        (from, to) = (ShownShare, share);
        this.Tween(Seconds, Ease.OutQuad, static (bar, t) => bar.ShowShare(float.Lerp(bar.from, bar.to, t)), id: nameof(ShownShare));
    }

    protected void ShowShare(float share)
    {
        ShownShare = share;
        if (fillImage is not null)
            fillImage.fill = 1 - share;
        if (iconSlider is { Parent: { } bar })
            iconSlider.Shift = new((0.5f - Math.Clamp(share, Edge, 1 - Edge)) * bar.Size.X, 0);
    }

    protected void ShowFaces(Character? own, Character? other, float ownShare)
    {
        int band = ownShare <= Losing ? -1 : ownShare >= Winning ? 1 : 0;
        if (faces == (own, other, band))
            return;
        faces = (own, other, band);
        ShowFace(myIcon, myIconAnimate, own, band);
        ShowFace(opIcon, opIconAnimate, other, -band);
    }

    private static void ShowFace(Image? icon, ImageAnimate? animated, Character? character, int band)
    {
        if (character is null)
            return;
        var (still, frames) = band switch
        {
            < 0 => (character.iconDie, character.iconDieAnimated),
            > 0 => (character.iconFull, character.iconFullAnimated),
            _ => (character.icon, character.iconAnimated),
        };
        Show(icon, animated, still, frames);
    }
}
