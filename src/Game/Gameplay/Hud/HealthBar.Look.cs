using Engine;
using LanternBeat.Characters;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

// Two colours, and between them the faces of both sides.
public partial class HealthBar
{
    private const float Seconds = 0.5f;
    private const float Losing = 0.25f;
    private const float Winning = 0.75f;
    private const float Edge = 0.1f;   // of the bar, so that both faces stay on it

    /// <summary>The opponent's part, over that of the player.</summary>
    public Image? fillImage;

    /// <summary>Rides on the border between the two, which its parent is as long as.</summary>
    public SceneObject? iconSlider;

    public Image? myIcon, opIcon;
    public ImageAnimate? myIconAnimate, opIconAnimate;
    public Text? txtHealth;

    // They take the colours of characters that have some.
    public Image? myHealthImage, opHealthImage;

    private bool isOld;
    private float from, to;
    private (Character? Own, Character? Other, int Band) faces;

    /// <summary>The share that is seen. It follows the health.</summary>
    public float ShownShare { get; private set; } = 0.5f;

    /// <summary>Shows what has changed, once in a frame.</summary>
    /// <param name="flag">For bars that show a character's change in another way.</param>
    public virtual void UpdateBar(bool flag) => isOld = true;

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
        if (Play is not { mapData: { } stage } play)
            return;
        ShowFaces(stage.CurrentMyPlayer, stage.CurrentOpPlayer, HealthShare);
        play.LoadCustomCharacterHealthBar(stage.CurrentMyPlayer, stage.CurrentOpPlayer);
    }

    private static void Show(Image? icon, ImageAnimate? animated, Picture? still, List<Picture> frames)
    {
        if (animated is not null && frames.Count > 0)
            animated.UpdateSpriteList(frames);
        else if (animated is null && icon is not null && still is not null)
            icon.picture = still;
    }

    /// <summary>Takes the place of a movement that still runs.</summary>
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
