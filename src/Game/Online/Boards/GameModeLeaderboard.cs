using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>The leaderboard of one mode.</summary>
public abstract class GameModeLeaderboard(GameMode mode)
{
    public GameMode GameMode { get; } = mode;

    /// <summary>Sorted by score, the best first.</summary>
    public abstract LeaderboardPlayer[] TopPlayers { get; }

    public abstract void Load(Action<LeaderboardPlayer[]> onSuccess, Action? onFailed);

    /// <summary>Sends a score. Does nothing if the server has a better one of this player, or a hundred better ones of others.</summary>
    public abstract void PostScore(int score, Action<LeaderboardPlayer[]>? onSuccess = null, Action? onFailed = null);
}

/// <summary>Stands for the leaderboard of a mode that has none.</summary>
public sealed class EmptyGameModeLeaderboard(GameMode mode) : GameModeLeaderboard(mode)
{
    public override LeaderboardPlayer[] TopPlayers => [];

    public override void Load(Action<LeaderboardPlayer[]> onSuccess, Action? onFailed) => onSuccess([]);

    public override void PostScore(int score, Action<LeaderboardPlayer[]>? onSuccess = null, Action? onFailed = null) { }
}
