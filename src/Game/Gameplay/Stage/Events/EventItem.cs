using Engine;

namespace Qel;

/// <summary>Reaction of a stage to an event.</summary>
public class EventItem
{
    public string name = "";
    public NoteEventKind eventType;
    public SceneEvent onTrigger = new();

    /// <summary>In seconds.</summary>
    public float delayTime;
}

/// <summary>Events that a stage can react to.</summary>
public enum NoteEventKind
{
    /// <summary>A note is about to be spawned.</summary>
    GENERATE_NOTE,
    TOUCHED_NOTE,

    /// <summary>A timed event of the chart is due.</summary>
    DATA_MUSIC_TRIGGER,
    MISS_NOTE,

    /// <summary>The listener never reacts.</summary>
    NONE,
}

/// <summary>Actions that the game controller runs for a listener. Charts write their names with spaces.</summary>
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
