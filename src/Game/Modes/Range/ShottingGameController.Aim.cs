using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Modes;

// Aiming. Keys send the sight to their lanes, the mouse sets its position, and
// fingers drag it. While one of them is down, targets at the sight are lit.
public partial class ShottingGameController
{
    private const int Nobody = -1;
    private const float Reach = 1.2f;          // units past the rope at which a target can still be lit
    private const float EarlySeconds = 0.1f;   // a tap still counts if it ends this many seconds too early

    /// <summary>How far the sight may leave the lane of a target that it holds, in units at the usual speed.</summary>
    public float aimMarginFactor = 0.3f;

    /// <summary>Marks the lane whose targets are lit now.</summary>
    public SceneObject laneLight;

    private readonly List<BoxBase> targets = [];
    private readonly Sweep sweep = new();
    private int finger = Nobody;
    private bool isDragging;
    private float songTime;   // song time of this frame, in seconds
    private float aimedFor;   // seconds of this frame since the aim has changed

    /// <summary>Whether a finger, a key or the mouse is down, so that targets are lit.</summary>
    public bool IsBurning => finger != Nobody;

    /// <summary>The target that is held, or else the one that comes next. Null if there is none.</summary>
    public BoxBase? NextTarget
    {
        get
        {
            BoxBase? next = null;
            for (int i = 0; i < targets.Count; i++)
                if (next is null || GetDistancePastLine(targets[i]) > GetDistancePastLine(next))
                    next = targets[i];
            return next;
        }
    }

    private int Lane => GetLanePress(gunContainerTrans.Position.X + gun.X, side);

    /// <summary>Whether the sight aims by itself.</summary>
    public bool IsAutomatic => AutoPlaySkill.TRIGGERED_AUTO_PLAY || PlaySetup.Current.IsBot;

    public override void HandleTouch()
    {
        FindTargets();
        UpdateAim();
        if (!IsAutomatic)
            KeepHolds();
        if (!targets.Exists(static target => target is { canTouchLong: true, isTouchEnded: false }))
            gun.StopShotEffLoop();
        if (finger != Nobody)
            LuckyItemManager.ins?.HandleTouch(gun.gunSightTrans.Position, isNoteDownToUp);
    }

    /// <summary>Fires the sparkler with every hit, also when the game plays by itself.</summary>
    public override void OnTouchedBox(BoxBase note)
    {
        base.OnTouchedBox(note);
        if (note.isOpponent)
            return;
        if (note.IsLongNote)
            gun.PlayShotEffLoop();
        else
            gun.PlayShotEff();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (isPreparing() && isLevelLoaded)
            UpdateAim();   // players may try the sight while the song counts in
    }

    private void UpdateAim()
    {
        float now = musicController.GetCurrentTimePlay();
        (aimedFor, songTime) = (Math.Max(0, now - songTime), now);
        if (IsAutomatic)
        {
            AimAtNext();
            return;
        }

        if (finger == Nobody && Input.PointerMoved && Input.Pointer is { } pointer)
            gun.Aim(ToRange(pointer.X));
        var touches = Input.Touches;
        bool isThere = false;
        for (int i = 0; i < touches.Count; i++)
        {
            Follow(touches[i]);
            isThere |= touches[i].Finger == finger;
        }

        if (!isThere)
            finger = Nobody;   // it may have been lifted during a pause
        LightUntil(0);
        gun.Burn(finger != Nobody);
        laneLight.Alpha = finger != Nobody ? 1 : 0.4f;
        laneLight.LocalPosition.X = side.lanes[Lane].LocalPosition.X;
    }

    private void Follow(in Touch touch)
    {
        float ago = Math.Clamp(songTime - musicController.musicPlayer.GetTimeAt(touch.Time), 0, aimedFor);
        switch (touch.Phase)
        {
            case TouchPhase.Began:
            case TouchPhase.Moved or TouchPhase.Held when finger == Nobody:   // a finger that was down all the time takes over
                if (fingers.IsTouchDownPrevented(mainCamera.ToWorld(touch.Position)))
                    break;
                LightUntil(ago, EarlySeconds);
                (finger, isDragging) = (touch.Finger, Input.IsByFinger);
                if (isDragging)
                    gun.Grip(touch.Position.X);
                else
                    gun.Aim(ToRange(touch.Position.X));
                sweep.Visit(Lane, songTime - ago, isPress: true);
                break;
            case TouchPhase.Moved when touch.Finger == finger:
                LightUntil(ago);
                if (isDragging)
                    gun.Drag(touch.Position.X);
                else
                    gun.Aim(ToRange(touch.Position.X));
                sweep.Visit(Lane, songTime - ago, isPress: false);
                break;
            case TouchPhase.Ended or TouchPhase.Cancelled when touch.Finger == finger:
                LightUntil(ago, EarlySeconds);
                finger = Nobody;
                break;
        }
    }

    private float ToRange(float pixels) => gunContainerTrans.ToLocal(mainCamera.ToWorld(new(pixels, 0))).X;

    private void FindTargets()
    {
        targets.Clear();
        foreach (var note in fieldNotes)
            if (note is { isOpponent: false, isShowNote: true, isTouchEnded: false, isTriggerMissed: false })
                targets.Add(note);
    }

    /// <summary>
    /// Lights the targets that were at the sight up to a moment of this frame: those that have reached the rope, and those that were
    /// there before the sight. A sight that only sweeps lights no others than those that reach the rope right there. Must be called
    /// before the aim changes, so that each part of a frame counts with its own aim.
    /// </summary>
    /// <param name="ago">How many seconds ago that moment was.</param>
    /// <param name="early">Also lights targets that still need this many seconds to the rope.</param>
    private void LightUntil(float ago, float early = 0)
    {
        for (int i = 0; i < targets.Count && finger != Nobody && !isPreparing(); i++)
        {
            var target = targets[i];
            float crossed = GetDistancePastLine(target) / boxSpeed;   // seconds since it reached the rope
            if (target.isTouched || crossed < ago - early || !IsSightOnNote(target))
                continue;
            float lit = Math.Clamp(crossed, ago, aimedFor);
            if (sweep.IsOn ? crossed != lit : (crossed - lit) * boxSpeed > Math.Max(Reach * GetMultiTouchArea(), target.sizeY - Reach))
                continue;
            Hit(target, lit);
            sweep.Light();
        }

        aimedFor = ago;
    }

    /// <summary>Returns the position of a note in units from the middle of the range.</summary>
    public float PlaceOf(BoxBase note) => note.boxPosition.X - gunContainerTrans.Position.X;

    /// <summary>Whether the sight is in the lane of a note. Between two lanes it counts for only one of them, or nobody would have to move.</summary>
    public bool IsSightOnNote(BoxBase note) => note.lane == Lane;

    private bool IsSightNearNote(BoxBase note)
    {
        float margin = Math.Clamp(aimMarginFactor * boxSpeed / GameConfig.DEFAULT_BOX_SPEED, 0, 1);
        return Math.Abs(PlaceOf(note) - gun.X) <= BoxBase.SIZE_X + margin;
    }

    private void KeepHolds()
    {
        for (int i = 0; i < targets.Count; i++)
        {
            if (targets[i] is not { canTouchLong: true, isTouchEnded: false } held)
                continue;
            if (finger != Nobody && IsSightNearNote(held))
                HoldNote(held);
            else
                ReleaseNote(held);
        }
    }

    /// <summary>Moves the sight so that it reaches the next target in time.</summary>
    private void AimAtNext()
    {
        if (NextTarget is not { } next)
            return;
        float left = -GetDistancePastLine(next) / boxSpeed, x = PlaceOf(next);
        gun.Aim(left > aimedFor ? float.Lerp(gun.X, x, aimedFor / left) : x);
    }
}
