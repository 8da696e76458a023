/*
 * Holds the state of one note: its pictures, its place in the chart, its timing and how far it has
 * been touched or judged. Most of this is open to outside code, which can set each flag
 * separately; a few read-only properties combine them into the answers that callers need. As a
 * pooled component it can serve several notes in turn. Initial values apply only when the object
 * is constructed, so a reused one keeps what was last written.
 */
using System.Numerics;
using Engine;
using LanternBeat.Chart;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>One note on the field.</summary>
public sealed class BoxBase : PoolItemComponent
{
    /// <summary>Half the width of a note's column, in units.</summary>
    public const float SIZE_X = 0.79f;

    /// <summary>How much wider the column is for a finger that hits nothing else.</summary>
    public const float EXTRA_X = 0.3f;

    /// <summary>
    /// Pictures for the opponent's notes are kept apart from the player's, here and in the two
    /// pairs below.
    /// </summary>
    public List<Picture> iconSpriteList = [], iconSpriteListOpponent = [];
    public List<Picture> lineSpriteList = [], lineSpriteListOpponent = [];
    public List<Picture> lineEndSpriteList = [], lineEndSpriteListOpponent = [];
    public Sprite? icon, line, lineEnd;

    public SceneObject? touchEffTemplate;
    public TextScoreBonusEffect? textScoreBonusEffectTemplate;

    /// <summary>Only a finger in its own column hits it.</summary>
    public bool isMustTouchExactly;

    /// <summary>
    /// Read this through IsMustTouch, since ignoreTouch can overrule it.
    /// </summary>
    public bool isMustTouch = true;
    public bool isBoxTouchFail;
    public int priorityCheckTouch = 10;
    public List<Colour> customColors = [Colour.White, Colour.White, Colour.White, Colour.White];
    public SceneEvent onInit = new(), onPerfectLine = new(), onMiss = new(), onTap = new();

    /// <summary>
    /// This is null until SetInfo or the setter has run, although the type doesn't say so.
    /// </summary>
    public GameController controller { get; set; }
    public BoxBaseData boxBaseData { get; set; }
    public int boxID { get; set; }
    /// <summary>
    /// -1 means that no id was given, as 0 could be a real one. The same start value is used for
    /// touchIndex.
    /// </summary>
    public int noteId { get; set; } = -1;
    public int lane { get; set; }
    public int animIndex { get; set; }
    public int midi { get; set; }
    public int touchIndex { get; set; } = -1;
    public string noteTag { get; set; } = "";

    /// <summary>Seconds a hold lasts; 0 for a tap.</summary>
    public float lengthNote { get; set; }

    public float noteStartTime { get; set; }

    /// <summary>From its start to its end, in units.</summary>
    public float sizeY { get; set; }

    public float heldLength { get; set; }
    /// <summary>
    /// This and isTouchEnded are separate flags. Setting one doesn't change the other, so a hold in
    /// progress can be touched but not ended.
    /// </summary>
    public bool isTouched { get; set; }
    public bool isTouchEnded { get; set; }
    public bool canTouchLong { get; set; }
    public bool isExitedBottom { get; set; }
    public bool isTriggerPerfect { get; set; }
    public bool isTriggerMissed { get; set; }
    public bool isJudged { get; set; }
    public bool isLastBox { get; set; }
    public bool isOpponent { get; set; }
    public bool isShowNote { get; set; } = true;
    public bool ignoreTouch { get; set; }
    public bool isNoteDownToUp { get; set; }
    /// <summary>
    /// A note has the grade BAD until another is set, so the grade alone doesn't tell whether it
    /// was judged.
    /// </summary>
    public TouchGrade grade { get; set; } = TouchGrade.BAD;
    /// <summary>
    /// Links to the neighbouring notes, null where there is none. Setting one side doesn't update
    /// the other note, so both must be set.
    /// </summary>
    public BoxBase? nextBox { get; set; }
    public BoxBase? previousBox { get; set; }

    /// <summary>
    /// Derived from the length alone: 0 is a tap, and 0.5 is a hold of half a second.
    /// </summary>
    public bool IsLongNote => lengthNote > 0;

    /// <summary>
    /// ignoreTouch wins, so a note can be excused without losing its own isMustTouch setting.
    /// </summary>
    public bool IsMustTouch => isMustTouch && !ignoreTouch;

    /// <summary>
    /// Needs both flags, so an end that is recorded without a touch doesn't count.
    /// </summary>
    public bool IsTouchEnd => isTouched && isTouchEnded;

    public void SetInfo(GameController owner) => controller = owner;

    public void initBox(int id, int laneIndex, int sing, bool opponent, bool shown, string tag, int chartId, float length, Vector3 position, float start, int pitch) { }

    public void setScaleBox(float size) { }

    public void SetScaleBoxForLongNote(float size) { }

    public void UpdateNoteSprite(bool asOpponent) { }

    public bool touchedBox(float touchOffset, float containerY) => false;

    public void longTouchedBox(float progress) { }

    public void touchEnd() { }

    public void endMoving() { }

    public void HandleMissNote() { }

    public int calculateScore() => 0;

    public int CalculateScorePP() => 0;

    public int TotalTouchedNotes() => 1;

    public void reset() { }
}
