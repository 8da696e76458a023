/*
 * Carries a mode's leaderboard to and from the server; both requests hold the mode as enum name
 * and as number, so renaming or renumbering a GameMode member changes these fields.
 */
using LanternBeat.Core;

namespace LanternBeat.Online;

public sealed class GetGameModeLeaderboardRequest(GameMode mode) : LeaderboardRequest
{
    public string gameModeName = mode.ToString();
    public int gameMode = (int)mode;
}

public class GetGameModeLeaderboardResponse
{
    public LeaderboardPlayer[] topPlayers = [];
}

public sealed class PostGameModeScoreRequest(GameMode mode, int score)
{
    public string gameModeName = mode.ToString();
    public int gameMode = (int)mode;
    public GamePlayer player = GamePlayer.CurrentPlayer;
    public int score = score;
}

/// <summary>The leaderboard after the new score.</summary>
public sealed class PostGameModeScoreResponse : GetGameModeLeaderboardResponse;
