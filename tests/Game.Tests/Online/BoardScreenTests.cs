/*
 * Opens leaderboards, rankings and the popups for name and avatar in a test scene and reads the
 * texts and cells they show. Data reaches them in three ways: from the test server, from responses
 * stored as cached JSON, or from the scores the player has reached locally. Screens fetch their
 * content when they become active, so tests switch them off and on to make them look again, then
 * let the scene run until the answer is in. The mode of the board and the server address are
 * static, and the tests change them halfway to provoke late or missing answers.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Tools;
using Xunit;

namespace LanternBeat.Online;

/// <summary>What players see of the boards.</summary>
public sealed class BoardScreenTests : OnlineWorld
{
    private static IPlayerStorage Profile => DataStores.Instance.ProfileStore;

    private static LeaderboardClient Client => ApplicationClient.Instance.LeaderboardClient;

    /// <summary>
    /// xUnit creates the class anew for every test, so each one starts with its own
    /// LevelController.
    /// </summary>
    public BoardScreenTests() => Scene.Add<LevelController>();

    [Fact]
    public void ABoardAsksForANameAndKeepsThePlayerInSight()
    {
        // Scores run from 1000 down to 971, and one of them, for i = 25, equals the 975 of the
        // player. Posting one by one fixes who was first with it.
        for (int i = 0; i < 30; i++)
            Post(i, 1000 - i);
        PlayerProgressStore.TrySetHighScore(GameMode.StoryMode, "mode-story", 975);
        Scene.Enter("Leaderboard");
        var board = Scene.Root.Find<LeaderboardController>()!;
        Scene.Run(0.5f);
        // Half a second is time enough for an answer, yet the list stays empty as long as the
        // player has no name.
        Assert.Equal(0, board.GetNumberOfCells(board.scroller));

        board.playerNamePopup!.nameField.Content = "Kit Fox";
        board.playerNamePopup.SaveName();
        Scene.WaitFor(() => board.GetNumberOfCells(board.scroller) == 31);

        // 25 players have more than 975 and the one who had 975 earlier keeps place 26, so Kit Fox
        // is 27th among 30 + 1 rows.
        Assert.Equal(("27", "Kit Fox", true), (board.myPlayerItem.txtOrder.Written, board.myPlayerItem.txtPlayerName.Written, board.myPlayerItem.Object.IsActive));
        // Tapping the separate row of the player scrolls the list to the same entry. Once that is
        // in sight the separate row hides; index 26 is place 27, counted from zero.
        Scene.Tap(board.myPlayerItem.Object);
        Scene.Run(0.7f);
        Assert.False(board.myPlayerItem.Object.IsActive);
        Assert.Equal("Kit Fox", ((LeaderboardItemController)board.scroller.CellAt(26)!).txtPlayerName.Written);

        var ranking = Scene.Root.Find<PlayerPPRankingController>()!;
        ranking.SetActive(true);
        ranking.AskForName();
        Scene.Step();
        ranking.playerNamePopup!.nameField.Content = "Lee Fox";
        ranking.playerNamePopup.SaveName();
        // No step lies between saving and this check, so the button has to take over the new name
        // at once.
        Assert.Equal("Lee Fox", Scene.Root.Find<PlayerNameButtonController>()!.playerName.Written);
    }

    [Fact]
    public void ALateAnswerIsNotShownOnTheBoardOfAnotherMode()
    {
        Profile.SetPlayerName("Kit");
        Post(1, 500);
        LeaderboardController.gameMode = GameMode.StoryMode;
        Scene.Enter("Leaderboard");
        var board = Scene.Root.Find<LeaderboardController>()!;
        // One step sends the request for StoryMode, but leaves no time to wait for its answer.
        Scene.Step();

        LeaderboardController.gameMode = GameMode.TwoDornel;   // has no board, so that its answer comes first
        board.SetActive(false);
        board.SetActive(true);
        // Looks at the stored board of StoryMode, not at the screen: the late answer has now truly
        // arrived, and an empty list can't be mere slowness.
        Scene.WaitFor(static () => ApplicationClient.Instance.Leaderboards.ForMode(GameMode.StoryMode).TopPlayers.Length > 0);
        // Only the static mode goes back; the screen is not opened again. Any cell counted now
        // would have slipped in while the other mode was chosen.
        LeaderboardController.gameMode = GameMode.StoryMode;

        Assert.Equal(0, board.GetNumberOfCells(board.scroller));
    }

    [Fact]
    public void WithoutAServerBoardsShowWhatThePlayerHasReached()
    {
        // Kept because the last part of the test returns to this server.
        string host = GameConfig.CONTENT_HOST;
        GameConfig.CONTENT_HOST = "";
        Scene.Enter("Leaderboard");
        var board = Scene.Root.Find<LeaderboardController>()!;
        Scene.Run(0.1f);
        // A sign stands in for the list, without a retry button and without asking for a name.
        Assert.Equal((true, false, false), (board.sign.Object.IsActive, board.sign.retry.Object.IsActive, board.playerNamePopup!.Object.IsActive));

        PlayerProgressStore.TrySetHighScore(GameMode.StoryMode, PlayerProgressStore.RunScoreId, 975);
        PlayerProgressStore.TrySetHighScore(GameMode.FreePlay, "goldfish", 300);
        PlayerProgressStore.TrySetHighScore(GameMode.FreePlayNoteUpLandscape, "goldfish", 400);
        PPRankingService.RecordSongPP("goldfish", 80, 100, GameDifficultMode.hard, 1);
        PPRankingService.RecordSongPP("parasol", 40, 100, GameDifficultMode.hard, 1);
        var song = Resources.Load<SceneObject>("Online/Boards/SongLeaderboard")!.Clone(board.Object.Parent).Need<SongLeaderboardController>();
        var ranking = Resources.Load<SceneObject>("Online/Points/PPRanking")!.Clone(board.Object.Parent).Need<PlayerPPRankingController>();
        // The scores were recorded after the scene was entered, so the board must be opened again
        // to read them.
        board.SetActive(false);
        board.SetActive(true);
        song.Show(LevelController.ins.GetSong("goldfish")!);
        ranking.SetActive(true);
        Scene.Run(0.1f);
        // A click on the first place opens the list of best songs, which Points reads below.
        ranking.playerPPRankingItemTop1.OnClick();
        Scene.Run(0.1f);

        Assert.Equal("Anonymous 975", Row(board, 0));
        // Without other players the song board compares the player's own modes: each row has the
        // mode in place of a name, the higher score first.
        Assert.Equal("Rising Notes 400, Free Play 300", $"{Row(song, 0)}, {Row(song, 1)}");
        // Songs count less the further down they stand. The first gives its full 80, the second 95
        // % of 40 = 38, together 118. Each row shows the counted points before the full ones.
        Assert.Equal(("118", "80pp/80pp", "38pp/40pp"), (ranking.playerPPRankingItemTop1.ppTxt.Written, Points(0), Points(1)));   // 95 % of the second song count

        Profile.SetPlayerName("Kit");
        GameConfig.CONTENT_HOST = host;
        Post(1, 500);
        board.SetActive(false);
        board.SetActive(true);
        // With a name and a server the same board has two rows, the player's 975 and the posted
        // 500, and the sign is gone.
        Scene.WaitFor(() => board.GetNumberOfCells(board.scroller) == 2);
        Assert.False(board.sign.Object.IsActive);

        string Points(int place) => ((SongPPRankingItemUI)ranking.songPPRankingController.scroller.CellAt(place)!).ppTxt.Written;

        static string Row(BoardList board, int index) =>
            board.scroller.CellAt(index) is LeaderboardItemController row ? $"{row.txtPlayerName.Written} {row.textPlayerScore.Written}" : "";
    }

    /// <summary>
    /// The choice is stored with the tap itself and the select button vanishes at once; the popup
    /// then closes on its own within a second.
    /// </summary>
    [Fact]
    public void AFaceIsChosenOnceAndKept()
    {
        var popup = Resources.Load<SceneObject>("Online/Players/AvatarPopup")!.Clone(Scene.Add<Canvas>().Object);
        popup.SetActive(true);
        Scene.Run(0.7f);
        var face = popup.Find<PlayerAvatarItem>()!;
        Assert.NotEqual(face.id, Profile.GetPlayerAvatarId());

        Scene.Tap(face.selectButton.Object);
        Assert.Equal((face.id, false), (Profile.GetPlayerAvatarId(), face.selectButton.Object.IsActive));
        Scene.Run(1);
        Assert.False(popup.IsActive);
    }

    /// <summary>
    /// Three letters, four blanks and the placeholder name are refused and stay in the field as
    /// typed. Otherwise marks, umlauts and underscores are dropped, full-width letters become plain
    /// ones, and 20 letters are cut to 15. An underscore must go because it separates id, name and
    /// avatar in the ids on the boards.
    /// </summary>
    [Theory]
    [InlineData("Kit", "Kit", false)]
    [InlineData("    ", "    ", false)]
    [InlineData("Anonymous", "Anonymous", false)]
    [InlineData("K_ö-i!t 7", "Kit 7", true)]
    [InlineData("Paper_plane", "Paperplane", true)]
    [InlineData("Ｋｉｔ　７", "Kit 7", true)]
    [InlineData("ABCDEFGHIJKLMNOPQRST", "ABCDEFGHIJKLMNO", true)]
    public void NamesAreLettersDigitsAndBlanks(string typed, string kept, bool isName)
    {
        var popup = Resources.Load<SceneObject>("Tools/PlayerNamePopup")!.Clone(Scene.Add<Canvas>().Object).Need<PlayerNamePopup>();
        popup.SetActive(true);
        Scene.Step();
        popup.nameField.Content = typed;
        popup.SaveName();

        // Checks only the beginning of the field; the stored name below has to match exactly.
        Assert.StartsWith(kept, popup.nameField.Content, StringComparison.Ordinal);
        Assert.Equal(isName ? kept : PlayerStorage.NoName, Profile.GetPlayerName());
    }

    [Fact]
    public void ThreeStandOnDrumsTheOthersInAList()
    {
        Profile.SetPlayerName("Kit");
        // The ranking is served from this cached response, so no server takes part. Place 5 is in
        // both lists on purpose.
        PlayerProgressStore.SetListTotalPPCached(GameUtils.ToPrettyJson(new GetTotalPPLeaderboardResponse
        {
            board = [.. Enumerable.Range(1, 5).Select(Player)],
            playerPosition = [Player(5), Player(148), Player(149)],
        }));
        GameConfig.CONTENT_HOST = "";
        var ranking = Resources.Load<SceneObject>("Online/Points/PPRanking")!.Clone(Scene.Add<Canvas>().Object).Need<PlayerPPRankingController>();
        ranking.SetActive(true);
        Scene.Run(0.1f);

        Assert.Equal(("Name 1", "Name 3"), (ranking.playerPPRankingItemTop1.playerNameTxt.Written, ranking.playerPPRankingItemTop3.playerNameTxt.Written));
        // Places 1 to 3 stand apart from the list, which leaves 4, 5, 148 and 149. Place 5 must
        // not appear twice, and so index 2 is place 148.
        Assert.Equal(4, ranking.GetNumberOfCells(ranking.scroller));
        Assert.Equal("148", ((PlayerPPRankingItemUI)ranking.scroller.CellAt(2)!).rankingIndexTxt!.Written);
        Assert.False(ranking.myPlayerPPRankingItem.Object.IsActive);

        static LeaderboardPlayerPP Player(int place) => new() { playerId = $"id{place}_Name {place}_", score = 1000 - place, index = place };
    }

    /// <summary>
    /// The points are recorded only locally and the test adds no ScorePost, so opening the ranking
    /// has to send them before it can show Kit in first place.
    /// </summary>
    [Fact]
    public void PointsThatTheServerHasMissedAreInTheRankingAsSoonAsItIsOpened()
    {
        Profile.SetPlayerName("Kit");
        PPRankingService.RecordSongPP("goldfish", 80, 100, GameDifficultMode.hard, 1);
        var ranking = Resources.Load<SceneObject>("Online/Points/PPRanking")!.Clone(Scene.Add<Canvas>().Object).Need<PlayerPPRankingController>();
        ranking.SetActive(true);

        Scene.WaitFor(() => ranking.playerPPRankingItemTop1 is { Object.IsActive: true, playerNameTxt.Written: "Kit" });
    }

    [Fact]
    public void BestSongsOfStrangersShowNothingButSongs()
    {
        // Song entries pack song, difficulty, best possible points and speed into playerId. The
        // first entry has no such parts and is left out; the second has a speed that is no number
        // and is shown with speed 1, without the foreign text.
        PlayerProgressStore.SetListSongPPCached("id", """{ "board": [{ "playerId": "<color=#FF0000>Free coins</color>" }, { "playerId": "goldfish_2_60_<color=#FF0000>9" }] }""");
        GameConfig.CONTENT_HOST = "";
        var ranking = Resources.Load<SceneObject>("Online/Points/PPRanking")!.Clone(Scene.Add<Canvas>().Object).Need<PlayerPPRankingController>();
        ranking.SetActive(true);
        ranking.songPPRankingController.Open("id", "Ann", null);
        Scene.Run(0.1f);

        var list = ranking.songPPRankingController.scroller;
        Assert.Equal(1, ranking.songPPRankingController.GetNumberOfCells(list));
        Assert.EndsWith("Speed:x1", ((SongPPRankingItemUI)list.CellAt(0)!).songInfoTxt.Written, StringComparison.Ordinal);
    }

    /// <summary>
    /// A failed load must not be remembered as an empty list. After the retry button has appeared
    /// the list is closed and opened again, and it loads without anyone pressing retry.
    /// </summary>
    [Fact]
    public void BestSongsThatCouldNotBeLoadedAreLoadedAtTheNextLook()
    {
        Assert.NotNull(Ask<PostPlayerPPResponse>((ok, no) => Client.PostPlayerPP(new("goldfish", 80, 100, GameDifficultMode.hard, 1), ok, no)));
        var ranking = Resources.Load<SceneObject>("Online/Points/PPRanking")!.Clone(Scene.Add<Canvas>().Object).Need<PlayerPPRankingController>();
        ranking.SetActive(true);
        var best = ranking.songPPRankingController;
        MakeTrouble("unknown");
        best.Open(Profile.GetPublicId(), "Kit", null);
        Scene.WaitFor(() => best.sign.retry.Object.ActiveInScene);
        best.SetActive(false);

        GameConfig.CONTENT_HOST = Server.Address;
        best.Open(Profile.GetPublicId(), "Kit", null);
        Scene.WaitFor(() => best.GetNumberOfCells(best.scroller) == 1);
    }

    /// <summary>
    /// Replaces the player in the request, so one computer can fill a board with many players. The
    /// number serves as id and keeps them apart.
    /// </summary>
    private void Post(int number, int score) => Ask<PostGameModeScoreResponse>((ok, no) => Client.PostGameModeScore(
        new(GameMode.StoryMode, score) { player = new() { name = $"Player {number}", playerId = $"{number}" } }, ok, no));
}
