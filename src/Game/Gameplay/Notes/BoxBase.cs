using System.Numerics;
using Engine;
using LanternBeat.Chart;
using LanternBeat.Core;
using LanternBeat.Tools;
using LanternBeat.Ui;
using Qel;

namespace LanternBeat.Gameplay;

/// <summary>A note on the field. The play controller moves it and advances it every frame.</summary>
[ForStages]
public sealed partial class BoxBase : PoolItemComponent
{
    /// <summary>Half the width of a note's column, in units.</summary>
    public const float SIZE_X = 0.79f;

    /// <summary>Units added to <see cref="SIZE_X"/> for a finger that hits nothing else.</summary>
    public const float EXTRA_X = 0.3f;

    /// <summary>Distance between two effects of a held note, in units.</summary>
    public const float SIZE_Y_SHOW_EFFECT = 3;

    public SceneObject? touchEffTemplate;
    public TextScoreBonusEffect? textScoreBonusEffectTemplate;

    public bool isMustTouch = true;

    /// <summary>Whether only a finger in its own column hits it.</summary>
    public bool isMustTouchExactly;

    /// <summary>Whether it is only for show, and neither hit nor missed.</summary>
    public bool isBoxTouchFail;

    /// <summary>Of several notes under a finger, the one with the lowest value is hit.</summary>
    public int priorityCheckTouch = 10;

    public SceneEvent onInit = new(), onPerfectLine = new(), onMiss = new(), onTap = new();

    private NotePool notes;
    private bool isLate;   // whether it could only be hit badly now, or not at all

    public GameController controller { get; private set; }

    /// <summary>The note of the chart that it shows.</summary>
    public BoxBaseData boxBaseData { get; set; }

    /// <summary>Number of the note in its play, from 1.</summary>
    public int boxID { get; private set; }

    public int noteId { get; private set; } = -1;
    public int lane { get; private set; }

    /// <summary>Index of the singer's animation.</summary>
    public int animIndex { get; private set; }

    public int midi { get; private set; }
    public int touchIndex { get; set; } = -1;
    public string noteTag { get; private set; } = "";

    /// <summary>Seconds that a hold lasts; 0 for a tap.</summary>
    public float lengthNote { get; private set; }

    /// <summary>Seconds that it is sung.</summary>
    public float midiLengthNote { get; private set; }

    public float noteStartTime { get; private set; }

    /// <summary>World position, read once a frame.</summary>
    public Vector3 boxPosition { get; private set; }

    /// <summary>Length of a hold that has been held so far, in units.</summary>
    public float heldLength { get; private set; }

    public float lastRepeatEffectLength { get; private set; }

    public bool isTouched { get; private set; }
    public bool isTouchEnded { get; private set; }

    /// <summary>Whether it is a hold that has been touched.</summary>
    public bool canTouchLong { get; private set; }

    public bool isExitedBottom { get; private set; }

    /// <summary>Whether it has reached the line.</summary>
    public bool isTriggerPerfect { get; private set; }

    /// <summary>Whether it has passed the line too far to be hit.</summary>
    public bool isTriggerMissed { get; private set; }

    public bool isJudged { get; private set; }
    public bool isLastBox { get; set; }
    public bool isOpponent { get; private set; }
    public bool isShowNote { get; private set; } = true;
    public bool ignoreTouch { get; set; }

    /// <summary>Side of the field on which it is played.</summary>
    public FieldSide side { get; set; }

    /// <summary>Height on its side, in units.</summary>
    public float Height => side.container.LocalPosition.Y + Object.LocalPosition.Y;

    public bool isNoteDownToUp => side.rises;
    public TouchGrade grade { get; private set; } = TouchGrade.BAD;

    public bool IsLongNote => lengthNote > 0;

    public bool IsMustTouch => isMustTouch && !ignoreTouch;

    public bool IsTouchEnd => isTouched && isTouchEnded;

    /// <summary>Whether a player has to hit it. With two players this is true for all notes.</summary>
    public bool IsPlayed => !isOpponent || controller.isTwoDornelMode;

    private bool IsOnOtherSide => side == controller.otherSide;

    private EventRequest Request => new(animIndex, noteTag, !isOpponent);

    public void SetInfo(GameController owner, NotePool pool)
    {
        (controller, notes) = (owner, pool);
        Object.SetParent(owner.boxsContainer);
    }

    /// <summary>Turns a pooled object into a new note.</summary>
    /// <param name="id">Number of the note in its play, from 1.</param>
    /// <param name="laneIndex">From 0 to 3.</param>
    /// <param name="sing">Index of the singer's animation.</param>
    /// <param name="opponent">Whether it is the opponent's.</param>
    /// <param name="shown">Whether it is visible. Hidden notes are played too.</param>
    /// <param name="tag">Selects looks and singer.</param>
    /// <param name="chartId">Id in the chart. Modulo 4 it is the lane.</param>
    /// <param name="length">Seconds; 0 for a tap.</param>
    /// <param name="position">Relative to its container.</param>
    /// <param name="start">Start time in the chart, in seconds.</param>
    /// <param name="pitch">MIDI note, for voices.</param>
    public void initBox(int id, int laneIndex, int sing, bool opponent, bool shown, string tag, int chartId, float length, Vector3 position, float start, int pitch)
    {
        reset();
        (boxID, lane, animIndex, isOpponent, isShowNote) = (id, laneIndex, sing, opponent, shown);
        (noteTag, noteId, noteStartTime, midi, touchIndex) = (tag, chartId, start, pitch, -1);
        lengthNote = midiLengthNote = length;
        Object.LocalPosition = position;
        boxPosition = Object.Position;
        ShowLane(opponent);
        ApplyCustomColor(lane);
        ApplySortingOrders();
        boxBaseData.isMainNote |= !shown;
        onInit.Invoke();
    }

    /// <summary>Resets everything that has happened to it.</summary>
    public void reset()
    {
        canTouchLong = isJudged = isTouched = isTouchEnded = isLastBox = ignoreTouch = isExitedBottom = isTriggerPerfect = isTriggerMissed = isLate = false;
        heldLength = lastRepeatEffectLength = restSeconds = 0;
        Object.Alpha = 1;
        grade = TouchGrade.BAD;
    }

    internal void TakePosition() => boxPosition = Object.Position;

    /// <summary>Advances the note by one frame.</summary>
    internal void Advance()
    {
        if (isBoxTouchFail)
            return;
        if (restSeconds > 0)
            DropRest();
        CheckMissed();
        if (!isExitedBottom && controller.isTriggerExitBottom1(this))
        {
            Leave();
            return;
        }

        if (!isTouched && IsPlayed && IsMustTouch && controller.GetLateness(this) is > 0 and var lateness)
        {
            Darken(lateness);
            if (!isLate)
                controller.BreakOffSinging(this);   // only once, since the next hit is heard again
            isLate = true;
        }

        bool isAtLine = IsMustTouch && controller.isTriggerPerfect(this);
        if (PlaysItself() && IsMustTouch)
        {
            if (isAtLine && !isTouched)
                controller.TouchInTime(this);
            else if (isTouched)
                longTouchedBox(controller.GetHoldProgress(this));
        }

        if (IsPlayed && isTouched && IsLongNote && IsHoldEndReached())
            touchEnd();
    }

    /// <summary>Counts the note as missed once it can't be hit any more.</summary>
    internal void CheckMissed()
    {
        if (isTriggerMissed || !controller.IsBoxPassTouchArea(this))
            return;
        isTriggerMissed = true;
        if (controller.isTwoDornelMode)
            HandleMissNote();
        else
            ProcessMiss();
    }

    /// <summary>Handles the first touch. Returns false for all others.</summary>
    public bool touchedBox()
    {
        if (isTouched)
            return false;
        controller.TruePressButton(isOpponent);
        if (Qel.EventHandler.ins?.HandleEvent(NoteEventKind.TOUCHED_NOTE, Request) == true)
            controller.OnHurtBox(this);
        else
            controller.HandleTouchSuccessNote(this);

        ShowHead(false);
        isTouched = true;
        if (!isOpponent && !isJudged && !controller.isTwoDornelMode)
            JudgeAndShow();
        if (IsLongNote)
            BeginHold();
        else
            Tap();
        if (GameConfig.AUTO_PLAY && isLastBox)
            controller.safePositionY = boxPosition.Y + sizeY + 99999;
        controller.OnTouchedBox(this);
        onTap.Invoke();
        return true;
    }

    /// <param name="progress">How far the note has passed the line, in units.</param>
    public void longTouchedBox(float progress)
    {
        if (isTouchEnded || !IsLongNote)
            return;
        heldLength = Math.Max(heldLength, progress);
        if (IsPlayed && grade == TouchGrade.PERFECT && progress > lastRepeatEffectLength + SIZE_Y_SHOW_EFFECT)
        {
            lastRepeatEffectLength = progress;
            if (SettingController.IsTouchEffectRepeatingEnable)
                ShowTouchEffect(remember: false);
            Device.Current.Vibrate(Vibration.Medium);
        }

        ShowBody(progress, Math.Max(0, sizeY - progress));
        if (IsHoldEndReached())
            touchEnd();
    }

    /// <summary>Ends the touch, because the finger was lifted or the note is over.</summary>
    public void touchEnd()
    {
        if (!isTouched || isTouchEnded)
            return;
        if (!isOpponent)
            controller.AddScore(calculateScore());
        if (IsLongNote)
            EndHold();
        isTouchEnded = true;
        if (IsLongNote && !IsHoldEndReached())
            LetGoOfRest();
        else
            ShowBody(0, 0);
    }

    public void endMoving()
    {
        notes.Release(this);
        controller.countBoxPass(!isOpponent);
        controller.CheckAndShowComboInTurn(this);
    }

    public void HandleMissNote()
    {
        if (!isTouched && isMustTouch && controller.isPlaying())
            controller.HandleMissNote(this);
    }

    public void OnTriggerPerfect()
    {
        isTriggerPerfect = true;
        onPerfectLine.Invoke();
    }

    internal bool PlaysItself() => !IsPlayed || AutoPlaySkill.TRIGGERED_AUTO_PLAY || PlaySetup.Current.IsBot;

    private void JudgeAndShow()
    {
        isJudged = true;
        grade = controller.PlayBoxTouchedEffectText(this);
        if (grade == TouchGrade.PERFECT)
            ShowTouchEffect(remember: true);
        controller.OnUpdateAccuracy();
    }

    private void Tap()
    {
        var singers = controller.mapData!.GetPlayers(boxBaseData);
        for (int i = 0; i < singers.Count; i++)
            singers[i]?.Sing(animIndex);
        if (IsPlayed)
            controller.PlayTouchAnim(lane, IsOnOtherSide);
        touchEnd();
    }

    private void BeginHold()
    {
        canTouchLong = true;
        ApplyCustomColor(lane);
        RaiseBody();
        var singers = controller.mapData!.GetPlayers(boxBaseData);
        for (int i = 0; i < singers.Count; i++)
            singers[i]?.SingLongStart(animIndex);
        if (IsPlayed)
            controller.StartLoopTouchAnim(lane, IsOnOtherSide);
        if (IsHoldEndReached())
            touchEnd();
    }

    private void EndHold()
    {
        var stage = controller.mapData!;
        if (IsPlayed)
            controller.StopLoopTouchAnime(lane, IsOnOtherSide);
        var singers = stage.GetPlayers(boxBaseData);
        for (int i = 0; i < singers.Count; i++)
            singers[i]?.SingLongEnd(animIndex);
        int bonus = calculateLength(heldLength) - 1;
        if (!isOpponent && bonus > 0 && controller.HealsByHolds)
            controller.healthBar.Decrease(-MathF.Truncate(controller.hpBonusByLongNoteRatio * bonus), stage.minHPRemainWhenEnemyDamage);
    }

    private void ProcessMiss()
    {
        if (isTouched || isOpponent || !IsMustTouch || !controller.isPlaying())
            return;
        if (Qel.EventHandler.ins?.HandleEvent(NoteEventKind.MISS_NOTE, Request) == true)
            return;
        int damage = (int)controller.damageReceivedWhenMissNote;
        if (damage <= 0)
            damage = IsLongNote ? calculateLength(sizeY) : 1;
        controller.MissNote(lane, damage, boxBaseData.note_tag);
        controller.PlayTouchAnimMiss(lane, IsOnOtherSide);
        controller.OnMissedBox(this);
        onMiss.Invoke();
    }

    private void Leave()
    {
        isExitedBottom = true;
        if (GameConfig.AUTO_PLAY)
        {
            heldLength = sizeY;
            touchEnd();
        }

        endMoving();
    }

    /// <summary>Whether all of a hold has passed the line.</summary>
    private bool IsHoldEndReached() => controller.GetHoldProgress(this) >= sizeY;

    internal void ShowTouchEffect(bool remember) =>
        controller.addTouchEffect(this, new(boxPosition.X, side.LinePosition.Y, 0), animIndex, touchEffTemplate, remember);
}
