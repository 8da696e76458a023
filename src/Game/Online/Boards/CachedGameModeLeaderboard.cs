using Engine;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>Caches the leaderboard for a while, and sends a score only if it can change something there.</summary>
public sealed class CachedGameModeLeaderboard(GameMode mode) : GameModeLeaderboard(mode)
{
    private const int Places = 100;
    private static readonly TimeSpan Fresh = TimeSpan.FromMinutes(5);   // after that, others may have new scores

    private LeaderboardPlayer[] players = [];
    private DateTime loadedAt;   // not in seconds of the game, which stand still on some systems while the computer sleeps

    public override LeaderboardPlayer[] TopPlayers => players;

    /// <summary>The player's score that the server already has.</summary>
    private int Posted
    {
        get => Preferences.GetInt(PostedKey);
        set => Preferences.SetInt(PostedKey, value);
    }

    private string PostedKey => $"Leaderboard{GameMode}";

    private float EntryThreshold => players.Length < Places ? 0 : players[^1].score;

    private static LeaderboardClient Client => ApplicationClient.Instance.LeaderboardClient;

    public override void Load(Action<LeaderboardPlayer[]> onSuccess, Action? onFailed)
    {
        var age = TimeUtil.GetNow() - loadedAt;
        if (players.Length > 0 && age >= TimeSpan.Zero && age < Fresh)
            onSuccess(players);
        else
            Client.GetGameModeLeaderboard(new(GameMode), answer => onSuccess(Keep(answer)), onFailed);
    }

    public override void PostScore(int score, Action<LeaderboardPlayer[]>? onSuccess = null, Action? onFailed = null)
    {
        if (!IsOutstanding(score))
            return;
        Client.PostGameModeScore(new(GameMode, score), answer =>
        {
            Posted = score;
            var current = Keep(answer);   // also if nobody waits for it
            onSuccess?.Invoke(current);
        }, onFailed);
    }

    /// <summary>Makes sure that the next score is sent, even if the server has it. Needed after a change of name or picture.</summary>
    public void ForgetPosted() => Posted = 0;

    /// <summary>Whether the server still has to get this score.</summary>
    public bool IsOutstanding(int score) => score > Posted && score > EntryThreshold;

    private LeaderboardPlayer[] Keep(GetGameModeLeaderboardResponse answer)
    {
        loadedAt = TimeUtil.GetNow();
        return players = [.. answer.topPlayers.OrderByDescending(static player => player.score)];
    }
}
