namespace LanternBeat.Gameplay;

/// <summary>Where a play stands.</summary>
public enum GameState
{
    /// <summary>Loading, counting in or waiting for the music.</summary>
    PREPARING,
    PLAYING,
    PAUSE,

    /// <summary>Health ran out.</summary>
    GAME_OVER,

    /// <summary>The song has ended, or the scene is being left.</summary>
    PRE_GAME_OVER,

    /// <summary>Frozen by the tutorial, which waits for a touch.</summary>
    PAUSE_TUTORIAL,
}
