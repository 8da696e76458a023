using System.Collections;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>
/// Sends the player's high scores to the leaderboards: after each song, after a change of name or picture, and at the start those that
/// weren't accepted before. Nothing is sent for players without a name, because leaderboards don't list them.
/// </summary>
public sealed class ScorePost : Component
{
    private const GameMode SongMode = GameMode.FreePlay;   // songs played in the story have the same leaderboards
    private const string PostedAsKey = "PostedAs";

    private static ScorePost? instance;

    private bool isWanted = true;
    private bool isSending;

    private static LeaderboardClient Client => ApplicationClient.Instance.LeaderboardClient;

    private static IEnumerable<Song> Songs => SongCatalogue.Current.Data.listSong.Where(static song => song.id != Song.TutorialId);

    /// <summary>Call this when a score, the name or the picture has changed.</summary>
    public static void Wake()
    {
        if (Services.Current(instance) is { } post)
            post.isWanted = true;
    }

    /// <summary>Whether the server still has to get the high score of this song.</summary>
    public static bool IsOutstanding(string songId) =>
        PlayerProgressStore.GetHighScore(SongMode, songId) is > 0 and var best && !PlayerProgressStore.IsHighScorePosted(SongMode, songId, best)
        && DataStores.Instance.ProfileStore.HasPlayerName();

    /// <summary>Whether the server still has to get the player's total of points.</summary>
    public static bool IsTotalOutstanding =>
        PPRankingService.TotalPP() is > 0 and var total && total != PPRankingService.LoadSongPPList().postedTotal
        && DataStores.Instance.ProfileStore.HasPlayerName();

    public static void PostSong(string songId, Action onSuccess, Action onFailed)
    {
        int best = PlayerProgressStore.GetHighScore(SongMode, songId);
        Client.PostSongScore(new(songId, SongMode, best), _ =>
        {
            PlayerProgressStore.SetPostedHighScore(SongMode, songId, best);
            onSuccess();
        }, onFailed);
    }

    public static void PostTotal(Action onSuccess, Action onFailed)
    {
        int total = PPRankingService.TotalPP();
        Client.PostTotalPP(new(total), _ =>
        {
            var data = PPRankingService.LoadSongPPList();
            data.postedTotal = total;
            PPRankingService.SaveSongPPList(data);
            onSuccess();
        }, onFailed);
    }

    protected override void OnCreate() => instance = this;

    protected override void OnUpdate()
    {
        if (!isWanted || isSending || !DataStores.Instance.ProfileStore.HasPlayerName())
            return;
        isWanted = false;
        StartRoutine(Send());
    }

    private IEnumerator Send()
    {
        isSending = true;
        ForgetOtherNames();
        foreach (var post in Outstanding())
        {
            bool? isAccepted = null;
            post(() => isAccepted = true, () => isAccepted = false);
            while (isAccepted is null)
                yield return null;
            if (isAccepted == false || Preferences.GetString(PostedAsKey) != GamePlayer.PlayerKey)
                break;   // the next requests would probably fail too, or would have another name than those before
        }

        isSending = false;
    }

    /// <summary>Returns the requests that are still to be sent. Each is looked for only when the one before has been answered.</summary>
    private static IEnumerable<Action<Action, Action>> Outstanding()
    {
        foreach (var board in ApplicationClient.Instance.Leaderboards.Boards)
            if (PlayerProgressStore.GetHighScore(board.GameMode, PlayerProgressStore.RunScoreId) is var best && board.IsOutstanding(best))
                yield return (ok, _) => board.PostScore(best, _ => ok(), onFailed: ok);   // a server may not know each mode, so the others are still sent

        if (SongLeaderboardController.IsSongLeaderboardEnable)
            foreach (var song in Songs)
                if (IsOutstanding(song.id))
                    yield return (ok, failed) => PostSong(song.id, ok, failed);

        if (!PPRankingService.IsEnabled)
            yield break;
        foreach (var song in PPRankingService.LoadSongPPList().listPlayerPP)
            if (!song.isPosted)
                yield return (ok, failed) => PostPoints(song, ok, failed);
        if (IsTotalOutstanding)
            yield return PostTotal;
    }

    private static void PostPoints(PlayerPPData song, Action onSuccess, Action onFailed) =>
        Client.PostPlayerPP(new(song.songId, song.pp, song.mostPP, song.difficulty, song.speed), _ =>
        {
            var data = PPRankingService.LoadSongPPList();   // read again, because the player may have improved meanwhile
            if (data.listPlayerPP.Find(kept => kept.songId == song.songId && kept.pp == song.pp) is { } sent)
                sent.isPosted = true;
            PPRankingService.SaveSongPPList(data);
            onSuccess();
        }, onFailed);

    /// <summary>Leaderboards show the name and picture that came with a score. If one of them has changed, all scores must be sent again.</summary>
    private static void ForgetOtherNames()
    {
        string name = GamePlayer.PlayerKey;
        if (Preferences.GetString(PostedAsKey) == name)
            return;
        Preferences.SetString(PostedAsKey, name);
        foreach (var board in ApplicationClient.Instance.Leaderboards.Boards)
            board.ForgetPosted();
        foreach (var song in Songs)
            if (PlayerProgressStore.IsHighScorePosted(SongMode, song.id, 1))
                PlayerProgressStore.SetPostedHighScore(SongMode, song.id, 0);
        var data = PPRankingService.LoadSongPPList();
        data.postedTotal = 0;
        data.listPlayerPP.ForEach(static song => song.isPosted = false);
        PPRankingService.SaveSongPPList(data);
    }
}
