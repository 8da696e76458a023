using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>The world's best players of one mode.</summary>
public abstract class GameModeLeaderboard(GameMode mode)
{
    public GameMode GameMode { get; } = mode;

    /// <summary>The best first.</summary>
    public abstract LeaderboardPlayer[] TopPlayers { get; }

    public abstract void Load(Action<LeaderboardPlayer[]> onSuccess, Action? onFailed);

    /// <summary>Does nothing if the board has a better one of this player, or a hundred better ones of others.</summary>
    public abstract void PostScore(int score, Action<LeaderboardPlayer[]>? onSuccess = null, Action? onFailed = null);
}

/// <summary>Stands for the board of a mode that has none.</summary>
public sealed class EmptyGameModeLeaderboard(GameMode mode) : GameModeLeaderboard(mode)
{
    public override LeaderboardPlayer[] TopPlayers => [];

    public override void Load(Action<LeaderboardPlayer[]> onSuccess, Action? onFailed) => onSuccess([]);

    public override void PostScore(int score, Action<LeaderboardPlayer[]>? onSuccess = null, Action? onFailed = null) { }
}
