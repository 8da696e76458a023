using Engine;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>What concerns boards comes from the player whom everybody sees there.</summary>
public abstract class LeaderboardRequest : ExtendedRequest
{
    protected LeaderboardRequest() => deviceId = DataStores.Instance.ProfileStore.GetPublicId();
}

/// <summary>About a board that goes by a key which the game makes up.</summary>
public abstract class KeyedLeaderboardRequest(string leaderboardKey) : LeaderboardRequest
{
    public string leaderboardKey = leaderboardKey;

    protected static string TotalPPKey => $"{Application.PackageId}_{GameConfig.PP_RANKING_TABLE_KEY}";

    protected static string SongKey(string songId, GameMode mode) => $"{Application.PackageId}_{mode}_{songId}";

    /// <param name="playerId">Empty for the player who plays here.</param>
    protected static string PlayerPPKey(string playerId) =>
        $"{TotalPPKey}_{(playerId.Length > 0 ? playerId : DataStores.Instance.ProfileStore.GetPublicId())}";
}
