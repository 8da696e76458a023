using System.Numerics;
using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Animates the appearance of an object whenever it is activated. Interface objects end where the layout puts them.</summary>
[ForStages]
public class ShowAnimation : Component
{
    private const float ShakeDegrees = 10;
    private const float ShakeRandomness = 45;

    public ShowAnimType showAnimType = ShowAnimType.ZOOM_OUT;

    /// <summary>Seconds.</summary>
    public float timeAnim = 0.5f;

    public float delayTime;

    // Scales at which zooms start, and distances from which movements start.
    public float maxZoom = 5, minZoom;
    public float maxWidth = 3000, maxHeight = 3000;

    private Vector3 defaultScale;

    /// <summary>Final place, relative to the layout's place or, on a stage, to the parent.</summary>
    public Vector3 DefaultPosition { get; set; }

    /// <summary>Lets the object disappear in the way it appeared.</summary>
    public void HideAnimation()
    {
        switch (showAnimType)
        {
            case ShowAnimType.ZOOM_IN or ShowAnimType.ZOOM_OUT:
                Object.ScaleTo(HiddenScale, timeAnim);
                break;
            case ShowAnimType.FADE:
                Object.FadeTo(0, timeAnim);
                break;
            case not ShowAnimType.SHAKE:
                Object.ShiftTo(Hidden, timeAnim);
                break;
        }
    }

    /// <summary>Plays the animation again, for example after the object was moved.</summary>
    public void Show()
    {
        Hide();
        switch (showAnimType)
        {
            case ShowAnimType.ZOOM_IN or ShowAnimType.ZOOM_OUT:
                Object.ScaleTo(defaultScale, timeAnim).Delay(delayTime);
                break;
            case ShowAnimType.SHAKE:
                Object.ShakeTurn(ShakeDegrees, timeAnim, randomness: ShakeRandomness).Delay(delayTime);
                break;
            case ShowAnimType.FADE:
                Object.FadeTo(1, timeAnim).Delay(delayTime);
                break;
            default:
                Object.ShiftTo(Rest, timeAnim).Delay(delayTime);
                break;
        }
    }

    protected override void OnCreate()
    {
        defaultScale = Object.LocalScale;
        DefaultPosition = new(Object.Shift, 0);
    }

    protected override void OnEnable() => Show();

    private Vector2 Rest => new(DefaultPosition.X, DefaultPosition.Y);

    private Vector3 HiddenScale => defaultScale * (showAnimType == ShowAnimType.ZOOM_IN ? maxZoom : minZoom);

    private Vector2 Hidden => Rest + showAnimType switch
    {
        ShowAnimType.MOVE_FROM_BOTTOM => new(0, -maxHeight),
        ShowAnimType.MOVE_FROM_TOP => new(0, maxHeight),
        ShowAnimType.MOVE_FROM_LEFT => new(-maxWidth, 0),
        ShowAnimType.MOVE_FROM_RIGHT => new(maxWidth, 0),
        _ => Vector2.Zero,
    };

    private void Hide()
    {
        if (showAnimType is ShowAnimType.ZOOM_IN or ShowAnimType.ZOOM_OUT)
            Object.LocalScale = HiddenScale;
        else if (showAnimType == ShowAnimType.FADE)
            Object.Alpha = 0;
        else
            Object.Shift = Hidden;
    }
}

/// <summary><see cref="ShowAnimation"/> for objects of a stage. Its distances are in units.</summary>
[ForStages]
public sealed class ShowAnimationTranform : ShowAnimation;
