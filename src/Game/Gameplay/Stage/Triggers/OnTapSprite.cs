/*
 * Turns touches into presses on one collider and tells the wired events, a listener and the play.
 * OnUpdate goes through the touches: a finger that begins on the collider owns the press until it
 * ends, is cancelled or slides off, and other fingers can't start one meanwhile. OnTapDown and
 * OnTapUp then send the notices, unless a pause or game over mutes them.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>An object on the stage that can be tapped.</summary>
[ForStages]
public sealed class OnTapSprite : Component
{
    private const int Nobody = -1;

    public BoxCollider boxCollider;
    public SceneEvent onTap = new(), onTapUp = new();

    /// <summary>Object with an <see cref="ITapSpriteListener"/> that is notified too.</summary>
    public SceneObject? messageObject;

    /// <summary>Whether taps on it are kept from the notes behind it.</summary>
    public bool isPreventTouchNoteBehide = true;

    public bool ignoreWhenPauseGame = true;
    public bool ignoreWhenGameOver = true;

    private readonly List<BoxCollider> hits = [];
    private int finger = Nobody;

    public bool isPressed => finger != Nobody;

    // Runs before the play handles touches.
    public override int UpdateOrder => -45;

    private static GameController? Play => GameController.THIS;

    /// <summary>
    /// Without a play the state is null and falls to the last case, so taps count.
    /// </summary>
    private bool IsIgnored => Play?.gameState switch
    {
        GameState.PAUSE => ignoreWhenPauseGame,
        GameState.GAME_OVER => ignoreWhenGameOver,
        _ => false,
    };

    public void OnTapDown()
    {
        if (IsIgnored)
            return;
        DebugLogger.Log("OnMouseDown :: " + Object.Name);
        onTap.Invoke();
        messageObject.Alive()?.Get<ITapSpriteListener>()?.OnTapSpriteDown(this);
        if (isPreventTouchNoteBehide)
            Play?.fingers.PushObjectPreventTouchDown(boxCollider);
        if (Settings.isVibration)
            Device.Current.Vibrate(Vibration.Medium);
    }

    public void OnTapUp()
    {
        if (IsIgnored)
            return;
        DebugLogger.Log("OnMouseUp :: " + Object.Name);
        onTapUp.Invoke();
        messageObject.Alive()?.Get<ITapSpriteListener>()?.OnTapSpriteUp(this);
        if (isPreventTouchNoteBehide)
            Play?.fingers.PushObjectPreventTouchUp(boxCollider);
    }

    protected override void OnStart()
    {
        // The button is clicked as the finger goes down, not when it lifts.
        if (Object.Get<ButtonController>() is { } button)
            onTap.Add(button.OnClick);
    }

    protected override void OnUpdate()
    {
        var touches = Input.Touches;
        for (int i = 0; i < touches.Count; i++)
        {
            var touch = touches[i];
            if (touch.Phase == TouchPhase.Began && !isPressed && IsUnder(touch))
            {
                // Set before the notices go out, so handlers already see isPressed as true.
                finger = touch.Finger;
                OnTapDown();
            }
            else if (touch.Finger == finger && (touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled || !IsUnder(touch)))
            {
                finger = Nobody;
                OnTapUp();
            }
        }
    }

    /// <summary>
    /// Drops the press silently: OnTapUp isn't called.
    /// </summary>
    protected override void OnDisable() => finger = Nobody;

    private bool IsUnder(in Touch touch)
    {
        var camera = Object.Layer == "Map" ? Play?.mapCamera : Play?.mainCamera;
        // Without a camera, the screen position is only scaled from pixels to units.
        var point = camera?.ToWorld(touch.Position) ?? new(touch.Position / Screen.UnitPixels, 0);
        hits.Clear();
        Colliders.At(new(point.X, point.Y), hits);
        // It is enough to be among the colliders at the point, so others that overlap this one
        // don't block the tap.
        return hits.Contains(boxCollider);
    }
}
