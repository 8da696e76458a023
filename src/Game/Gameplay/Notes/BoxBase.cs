using System.Numerics;
using Engine;
using LanternBeat.Chart;
using LanternBeat.Core;
using LanternBeat.Ui;
using Qel;

namespace LanternBeat.Gameplay;

/// <summary>A note on the field: what has happened to it, and how it looks. The play controller moves it and judges its hits.</summary>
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

    /// <summary>Whether it counts as missed if nobody hits it. Autoplay leaves all other notes alone.</summary>
    public bool isMustTouch = true;

    /// <summary>Whether only a finger in its own column hits it.</summary>
    public bool isMustTouchExactly;

    /// <summary>Whether it is only for show, and neither hit nor missed.</summary>
    public bool isBoxTouchFail;

    /// <summary>Of several notes under a finger, the one with the lowest value is hit.</summary>
    public int priorityCheckTouch = 10;

    public SceneEvent onInit = new(), onPerfectLine = new(), onMiss = new(), onTap = new();

    private NotePool notes;

    public GameController controller { get; private set; }

    /// <summary>The note of the chart that it shows.</summary>
    public BoxBaseData boxBaseData { get; private set; }

    /// <summary>Number of the note in its play, from 1.</summary>
    public int boxID { get; private set; }

    public int lane { get; private set; }

    /// <summary>Index of the singer's animation.</summary>
    public int animIndex { get; private set; }

    public int touchIndex { get; set; } = -1;
    public string noteTag { get; private set; } = "";

    /// <summary>Seconds that a hold lasts; 0 for a tap.</summary>
    public float lengthNote { get; private set; }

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

    public bool isExitedBottom { get; internal set; }

    /// <summary>Whether it has reached the line.</summary>
    public bool isTriggerPerfect { get; private set; }

    /// <summary>Whether it has passed the line too far to be hit.</summary>
    public bool isTriggerMissed { get; internal set; }

    /// <summary>Whether the singing has stopped because it wasn't hit in time, or has gone on with another note.</summary>
    public bool isBrokenOff { get; internal set; }

    public bool isOpponent { get; private set; }
    public bool isShowNote { get; private set; } = true;

    /// <summary>Side of the field on which it is played.</summary>
    public FieldSide side { get; set; }

    /// <summary>Height on its side, in units.</summary>
    public float Height => side.container.LocalPosition.Y + Object.LocalPosition.Y;

    public bool isNoteDownToUp => side.rises;
    public TouchGrade grade { get; internal set; } = TouchGrade.BAD;

    public bool IsLongNote => lengthNote > 0;

    /// <summary>Whether a player has to hit it. With two players this is true for all notes.</summary>
    public bool IsPlayed => !isOpponent || controller.isTwoDornelMode;

    /// <summary>Describes the note to events of the chart.</summary>
    internal EventRequest Request => new(animIndex, noteTag, !isOpponent);

    public void SetInfo(GameController owner, NotePool pool)
    {
        (controller, notes) = (owner, pool);
        Object.SetParent(owner.boxsContainer);
    }

    /// <summary>Turns a pooled object into a new note.</summary>
    /// <param name="id">Number of the note in its play, from 1.</param>
    /// <param name="shown">Whether it is visible. Hidden notes are played too.</param>
    /// <param name="length">Seconds; 0 for a tap.</param>
    /// <param name="position">Relative to its container.</param>
    public void initBox(BoxBaseData chartNote, int id, bool shown, float length, Vector3 position)
    {
        reset();
        boxBaseData = chartNote;
        boxID = id;
        isShowNote = shown;
        isOpponent = !chartNote.mustHitSection;
        animIndex = chartNote.note_id;
        lane = chartNote.note_id % 4;
        noteTag = chartNote.note_tag;
        noteStartTime = chartNote.start_time;
        lengthNote = length;
        touchIndex = -1;
        Object.LocalPosition = position;
        boxPosition = Object.Position;
        ShowLane();
        ApplyCustomColor(lane);
        ApplySortingOrders();
        boxBaseData.isMainNote |= !shown;
        onInit.Invoke();
    }

    /// <summary>Resets everything that has happened to it.</summary>
    public void reset()
    {
        canTouchLong = isTouched = isTouchEnded = isExitedBottom = isTriggerPerfect = isTriggerMissed = isBrokenOff = false;
        heldLength = lastRepeatEffectLength = restSeconds = lateness = 0;
        Object.Alpha = 1;
        grade = TouchGrade.BAD;
    }

    internal void TakePosition() => boxPosition = Object.Position;

    /// <summary>Lets a touched note disappear in its drum. A hold runs into it from now on.</summary>
    public void touchedBox()
    {
        isTouched = true;
        ShowHead(false);
        if (!IsLongNote)
            return;
        canTouchLong = true;
        ApplyCustomColor(lane);
        RaiseBody();
    }

    /// <param name="progress">How far the note has passed the line, in units.</param>
    public void longTouchedBox(float progress)
    {
        heldLength = Math.Min(Math.Max(heldLength, progress), sizeY);
        ShowBody(progress, Math.Max(0, sizeY - progress));
    }

    /// <param name="isWhole">Whether all of it was played. If not, the rest of a hold fades.</param>
    public void touchEnd(bool isWhole)
    {
        isTouchEnded = true;
        if (isWhole)
            ShowBody(0, 0);
        else
            LetGoOfRest();
    }

    /// <summary>Returns how many notes a hold counts as; 1 for a tap.</summary>
    public int TotalTouchedNotes() => IsLongNote ? (int)MathF.Ceiling(heldLength / GameConfig.DEFAULT_BOX_SIZE) : 1;

    public void endMoving() => notes.Release(this);

    /// <summary>Whether a held note has come far enough for its next effect.</summary>
    internal bool IsEffectDue()
    {
        if (heldLength <= lastRepeatEffectLength + SIZE_Y_SHOW_EFFECT)
            return false;
        lastRepeatEffectLength = heldLength;
        return true;
    }

    public void OnTriggerPerfect()
    {
        isTriggerPerfect = true;
        onPerfectLine.Invoke();
    }
}
