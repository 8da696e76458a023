using Engine;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>Base class for requests about leaderboards. They contain the player's public id, because everybody can see it there.</summary>
public abstract class LeaderboardRequest : ExtendedRequest
{
    protected LeaderboardRequest() => deviceId = DataStores.Instance.ProfileStore.GetPublicId();
}

/// <summary>Base class for requests about leaderboards that the game identifies by a key.</summary>
public abstract class KeyedLeaderboardRequest(string leaderboardKey) : LeaderboardRequest
{
    public string leaderboardKey = leaderboardKey;

    protected static string TotalPPKey => $"{Application.PackageId}_{GameConfig.PP_RANKING_TABLE_KEY}";

    protected static string SongKey(string songId, GameMode mode) => $"{Application.PackageId}_{mode}_{songId}";

    /// <param name="playerId">Empty for the player of this computer.</param>
    protected static string PlayerPPKey(string playerId) =>
        $"{TotalPPKey}_{(playerId.Length > 0 ? playerId : DataStores.Instance.ProfileStore.GetPublicId())}";
}
