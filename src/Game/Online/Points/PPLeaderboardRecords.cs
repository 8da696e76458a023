using LanternBeat.Core;

namespace LanternBeat.Online;

public sealed class GetTotalPPLeaderboardRequest() : KeyedLeaderboardRequest(TotalPPKey)
{
    public int top = GameConfig.TOP_PLAYER_PP_RANKING;

    /// <summary>How many places above the player's own are asked for.</summary>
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

/// <param name="playerId">Empty for the player who plays here.</param>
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

    /// <param name="songId">On this board the songs stand where players do on others.</param>
    /// <param name="pp">What the play was worth.</param>
    /// <param name="mostPP">What it could have been worth.</param>
    /// <param name="difficulty">Of the play.</param>
    /// <param name="speed">In base speeds.</param>
    public PostPlayerPPRequest(string songId, int pp, int mostPP, GameDifficultMode difficulty, float speed) : base(PlayerPPKey(""))
    {
        deviceId = LeaderboardSongPP.ToKey(songId);
        userKey = LeaderboardSongPP.MakeKey(songId, mostPP, difficulty, speed);
        value = pp;
    }
}

public sealed class PostPlayerPPResponse;
