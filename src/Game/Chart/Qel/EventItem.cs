using Engine;

namespace Qel;

/// <summary>What a stage does at an event.</summary>
public class EventItem
{
    public string name = "";
    public NoteEventKind eventType;
    public SceneEvent onTrigger = new();

    /// <summary>Seconds.</summary>
    public float delayTime;
}

/// <summary>What can happen to a note, or in a chart.</summary>
public enum NoteEventKind
{
    /// <summary>A note is about to be spawned.</summary>
    GENERATE_NOTE,
    TOUCHED_NOTE,

    /// <summary>A timed event of the chart is due.</summary>
    DATA_MUSIC_TRIGGER,
    MISS_NOTE,

    /// <summary>Answers nothing.</summary>
    NONE,
}

/// <summary>What the play controller does for a listener. Charts write these names with blanks.</summary>
public enum NoteTriggerType
{
    None,
    Add_Camera_Zoom,
    Play_Animation,
    Change_Character,
    Lyric,
    Screen_Shake,
    Change_Scroll_Speed,
    Add_Map_Zoom,
    Set_Cam_Zoom,
}
