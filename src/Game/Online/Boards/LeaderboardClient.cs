/*
 * Sends leaderboard requests over two routes: one for the leaderboards of modes, and one shared by
 * songs, total points and points of a player, which differ only by their leaderboardKey. Requests
 * on the shared route first pass a switch, one for songs and another for points, while those for
 * modes have none. The class keeps no answers itself. CachedGameModeLeaderboard caches rows, and
 * ScorePost records which song scores and points were accepted.
 */
using System.Globalization;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>Reads leaderboards and sends scores to them. If a kind of leaderboard is switched off, its requests fail at once.</summary>
public sealed class LeaderboardClient(Component host) : ApiClientBase(host)
{
    private const string Modes = "/leaderboard";
    private const string Keys = "/songLeaderboard/leaderboard";

    /// <summary>
    /// Copies the base headers at each access and reads the token anew, so a changed token is used
    /// without creating another client. The indexer replaces an entry with the same key instead of
    /// throwing.
    /// </summary>
    protected override Dictionary<string, string> Headers => new(base.Headers) { ["playerToken"] = DataStores.Instance.ProfileStore.GetPlayerToken() };

    private static bool HasSongs => SongLeaderboardController.IsSongLeaderboardEnable;

    private static bool HasPP => PPRankingService.IsEnabled;

    /// <summary>
    /// The query has only the mode's name. The number in request.gameMode isn't sent here, unlike
    /// in PostGameModeScore, which passes the whole request.
    /// </summary>
    public void GetGameModeLeaderboard(GetGameModeLeaderboardRequest request, Action<GetGameModeLeaderboardResponse> onSuccess, Action? onFailed) =>
        Get(Modes + "/",
            new() { ["os"] = request.os, ["deviceId"] = request.deviceId, ["gamePackageId"] = request.gamePackageId, ["gameModeName"] = request.gameModeName },
            onSuccess, onFailed);

    public void PostGameModeScore(PostGameModeScoreRequest request, Action<PostGameModeScoreResponse> onSuccess, Action? onFailed) =>
        Post(Modes + "/player", request, onSuccess, onFailed);

    public void GetSongLeaderboard(GetSongLeaderboardRequest request, Action<GetSongLeaderboardResponse> onSuccess, Action? onFailed) =>
        GetKeyed(HasSongs, new() { ["leaderboardKey"] = request.leaderboardKey }, onSuccess, onFailed);

    public void PostSongScore(PostSongScoreRequest request, Action<PostSongScoreResponse> onSuccess, Action? onFailed) =>
        PostKeyed(HasSongs, nameof(PostSongScore), request, onSuccess, onFailed);

    public void GetTotalPPLeaderboard(GetTotalPPLeaderboardRequest request, Action<GetTotalPPLeaderboardResponse> onSuccess, Action? onFailed)
    {
        DebugLogger.Log($"GetTotalPPLeaderboard :: request param :: "
            + $"leaderboardKey = {request.leaderboardKey} deviceId = {request.deviceId} top = {request.top} before = {request.before}");
        GetKeyed(HasPP,
            new() { ["leaderboardKey"] = request.leaderboardKey, ["deviceId"] = request.deviceId, ["top"] = Text(request.top), ["before"] = Text(request.before) },
            onSuccess, onFailed);
    }

    public void PostTotalPP(PostTotalPPRequest request, Action<PostTotalPPResponse> onSuccess, Action? onFailed) =>
        PostKeyed(HasPP, nameof(PostTotalPP), request, onSuccess, onFailed);

    public void GetPlayerPPLeaderboard(GetPlayerPPLeaderboardRequest request, Action<GetPlayerPPLeaderboardResponse> onSuccess, Action? onFailed) =>
        GetKeyed(HasPP, new() { ["leaderboardKey"] = request.leaderboardKey, ["top"] = Text(request.top) }, onSuccess, onFailed);

    public void PostPlayerPP(PostPlayerPPRequest request, Action<PostPlayerPPResponse> onSuccess, Action? onFailed) =>
        PostKeyed(HasPP, nameof(PostPlayerPP), request, onSuccess, onFailed);

    /// <summary>
    /// If the switch is off, onFailed runs before this method returns, so a caller must have its
    /// state ready before the call. With a null onFailed nothing happens at all.
    /// </summary>
    private void GetKeyed<T>(bool isOn, Dictionary<string, string> queries, Action<T> onSuccess, Action? onFailed) where T : class
    {
        if (isOn)
            Get(Keys, queries, onSuccess, onFailed);
        else
            onFailed?.Invoke();
    }

    /// <summary>
    /// The switch is checked before logging, so the log has only requests that are handed to Post.
    /// ScorePost checks the same switches before it offers a request, because a failure would end
    /// its round of sending.
    /// </summary>
    private void PostKeyed<T>(bool isOn, string what, KeyedLeaderboardRequest request, Action<T> onSuccess, Action? onFailed) where T : class
    {
        if (!isOn)
        {
            onFailed?.Invoke();
            return;
        }

        Log.Info($"{what} {GameUtils.ToPrettyJson(request)}");
        Post(Keys, request, onSuccess, onFailed);
    }

    /// <summary>
    /// The invariant culture keeps the query independent of the system language, as some cultures
    /// write the minus sign differently.
    /// </summary>
    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
