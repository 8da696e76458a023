using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Online;

/// <summary>The leaderboard of a song, shown over another screen.</summary>
public sealed class SongLeaderboardController : PlayerBoard
{
    public GameMode gameMode = GameMode.FreePlay;
    public Text title;
    public Text about;
    public Image cover;

    private static SongLeaderboardController? instance;

    private Song? song;

    public static bool IsSongLeaderboardEnable => GameConfig.IS_ENABLE_SONG_LEADERBOARD >= 1 && GameConfig.IS_CALL_API_REQUEST > 0;

    /// <summary>Whether the song has a leaderboard when it is played in this mode.</summary>
    public static bool HasBoard(Song song, GameMode mode) => IsSongLeaderboardEnable && ModeInfo.Of(mode).IsRanked && song.id != Song.TutorialId;

    /// <summary>Shows the leaderboard of a song over the current scene.</summary>
    public static void Open(Song song)
    {
        instance = instance.Alive()
            ?? Resources.Load<SceneObject>("Online/Boards/SongLeaderboard")!.Clone(Scenes.Root.Find<Canvas>()!.Object, active: false).Need<SongLeaderboardController>();
        instance.Show(song);
    }

    public void Show(Song song)
    {
        this.song = song;
        SetActive(true);
    }

    public void Hide() => Object.Dissolve();

    protected override void Open()
    {
        title.Set(song?.songName ?? "");
        about.Set(ApiClientBase.HasServer ? TextTranslator.Translate("Best players") : TextTranslator.Translate("Your best scores"));
        cover.picture = song?.Cover;
        Clear();
        if (song is not null && ModeInfo.Of(gameMode).IsRanked)
            base.Open();
    }

    /// <summary>Sends the player's own high score first, if the server doesn't have it yet.</summary>
    protected override void Fetch()
    {
        string id = song!.id;
        Log.Info($"FetchLeaderboard {id}");
        if (ScorePost.IsOutstanding(id))
            ScorePost.PostSong(id, Read, Read);
        else
            Read();

        void Read() => ApplicationClient.Instance.LeaderboardClient.GetSongLeaderboard(
            new(id, GameMode.FreePlay), this.IfHere<GetSongLeaderboardResponse>(answer => ShowBoard(id, answer)), this.IfHere(ShowFailure));
    }

    /// <summary>Lists the player's best score of each mode.</summary>
    protected override void ShowOwn() => Show([..
        from mode in ModeInfo.All
        let best = PlayerProgressStore.GetHighScore(mode.Mode, song!.id)
        where best > 0
        group best by mode.Title into scores
        orderby scores.Max() descending
        select new ModeBest { Name = TextTranslator.Translate(scores.Key), score = scores.Max(), avatarId = DataStores.Instance.ProfileStore.GetPlayerAvatarId() }]);

    private void ShowBoard(string id, GetSongLeaderboardResponse answer)
    {
        if (id == song?.id)
            Show(answer.board);
    }
}
