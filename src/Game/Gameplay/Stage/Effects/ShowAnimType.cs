namespace LanternBeat.Gameplay;

/// <summary>How an object appears.</summary>
public enum ShowAnimType
{
    ZOOM_IN,
    ZOOM_OUT,
    SHAKE,
    MOVE_FROM_BOTTOM,
    MOVE_FROM_TOP,
    MOVE_FROM_LEFT,
    MOVE_FROM_RIGHT,

    /// <summary>Only for interface objects.</summary>
    FADE,
}
