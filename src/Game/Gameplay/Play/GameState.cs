namespace LanternBeat.Gameplay;

/// <summary>State of a play.</summary>
public enum GameState
{
    /// <summary>Loading, counting in or waiting for the music.</summary>
    PREPARING,
    PLAYING,
    PAUSE,

    /// <summary>The health has run out.</summary>
    GAME_OVER,

    /// <summary>The song has ended, or the scene is being left.</summary>
    PRE_GAME_OVER,

    /// <summary>Stopped by the tutorial, which waits for a touch.</summary>
    PAUSE_TUTORIAL,
}
