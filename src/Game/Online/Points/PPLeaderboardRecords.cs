using LanternBeat.Core;

namespace LanternBeat.Online;

public sealed class GetTotalPPLeaderboardRequest() : KeyedLeaderboardRequest(TotalPPKey)
{
    public int top = GameConfig.TOP_PLAYER_PP_RANKING;

    /// <summary>How many players above the own rank are requested.</summary>
    public int before = GameConfig.NUM_PLAYER_PP_BEFORE;
}

public sealed class GetTotalPPLeaderboardResponse
{
    public LeaderboardPlayerPP[] board = [];
    public LeaderboardPlayerPP[] playerPosition = [];
}

public sealed class PostTotalPPRequest(int total) : KeyedLeaderboardRequest(TotalPPKey)
{
    public string userKey = GamePlayer.PlayerKey;
    public int value = total;
    public int maxRank = GameConfig.TOTAL_PLAYER_PP_RANKING;
}

public sealed class PostTotalPPResponse;

/// <param name="playerId">Empty for the player of this computer.</param>
public sealed class GetPlayerPPLeaderboardRequest(string playerId) : KeyedLeaderboardRequest(PlayerPPKey(playerId))
{
    public int top = GameConfig.TOP_PP_EACH_PLAYER;
}

public sealed class GetPlayerPPLeaderboardResponse
{
    public LeaderboardSongPP[] board = [];
}

public sealed class PostPlayerPPRequest : KeyedLeaderboardRequest
{
    public string userKey;
    public int value;
    public int maxRank = GameConfig.TOP_PP_EACH_PLAYER;

    /// <param name="songId">Sent where other requests have the player, because this leaderboard lists songs.</param>
    /// <param name="pp">Points that the play has earned.</param>
    /// <param name="mostPP">Most points that it could have earned.</param>
    /// <param name="speed">Relative to the base speed of notes.</param>
    public PostPlayerPPRequest(string songId, int pp, int mostPP, GameDifficultMode difficulty, float speed) : base(PlayerPPKey(""))
    {
        deviceId = LeaderboardSongPP.ToKey(songId);
        userKey = LeaderboardSongPP.MakeKey(songId, mostPP, difficulty, speed);
        value = pp;
    }
}

public sealed class PostPlayerPPResponse;
