/*
 * Sends scores from several simulated computers to one server and reads the boards back. Most
 * tests go through StartGame, which builds a fresh scene with a ScorePost, then Play, which
 * records scores locally, then WaitForPosts, which lets the scene run until ScorePost has
 * delivered them. Others talk to LeaderboardClient directly to learn whether a single request is
 * accepted. ChangeComputer swaps the local identity while the server keeps its data, so names and
 * scores read afterwards come from there. ScorePost.Wake tells the poster to look again after a
 * change of name.
 */
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;
using Xunit;

namespace LanternBeat.Online;

/// <summary>Players meet on the boards of one server.</summary>
public sealed class BoardTests : OnlineWorld
{
    /// <summary>
    /// The underscore in the first id is deliberate, since ids on the boards use it as separator.
    /// The tutorial must stay last: Songs[..3] stands for the songs that are posted.
    /// </summary>
    private static readonly string[] Songs = ["a_1", "b", "c", Song.TutorialId];

    private static IPlayerStorage Profile => DataStores.Instance.ProfileStore;

    private static LeaderboardClient Client => ApplicationClient.Instance.LeaderboardClient;

    [Fact]
    public void WhoFindsANameAfterThreeSongsStandsOnAllBoards()
    {
        StartGame();
        Play(500);
        // Scores are recorded without a name but not sent. Once there is one, Wake makes up for
        // all three songs.
        Assert.Empty(Board("a_1"));
        Profile.SetPlayerName("Ann");
        ScorePost.Wake();
        WaitForPosts();

        string ann = Profile.GetPublicId();
        ChangeComputer();
        StartGame();
        Profile.SetPlayerName("Ben");
        Profile.SetPlayerAvatarId("fox_1");
        Play(700);
        WaitForPosts();

        foreach (string song in Songs[..3])
            Assert.Equal(["Ben 700 fox_1", "Ann 500 "], Board(song).Select(p => $"{p.Name} {p.score} {p.AvatarId}"));
        // The tutorial was played with a score like the others, yet it never gets onto a board.
        Assert.Empty(Board(Song.TutorialId));
        var mode = Ask<GetGameModeLeaderboardResponse>((ok, no) => Client.GetGameModeLeaderboard(new(GameMode.FreePlay), ok, no))!;
        Assert.Equal(["Ben", "Ann"], mode.topPlayers.Select(p => p.Name));
        var points = Ask<GetTotalPPLeaderboardResponse>((ok, no) => Client.GetTotalPPLeaderboard(new(), ok, no))!;
        Assert.Equal([(1, "Ben", true), (2, "Ann", false)], points.board.Select(p => (p.index, p.Name, p.IsMainPlayer)));

        var best = Ask<GetPlayerPPLeaderboardResponse>((ok, no) => Client.GetPlayerPPLeaderboard(new(ann), ok, no))!.board;
        Assert.Equal(3, best.Length);
        // Play records 500 / 10 = 50 points out of 50 + 10 = 60 at speed 1.4. The song id comes
        // back whole although it contains the separator.
        Assert.Equal(("a_1", GameDifficultMode.hard, 60, "1.4"), (best[0].PlayerId, best[0].GameDifficult, best[0].MaxScore, best[0].Speed));
    }

    [Fact]
    public void WhatWasRefusedIsSentAtTheNextStart()
    {
        Profile.SetPlayerName("Ann");
        MakeTrouble("unknown");
        StartGame();
        Play(500);
        // Waits until the server was really asked, so that the score is outstanding because of a
        // refusal and not because nothing was sent yet.
        Scene.WaitFor(() => Server.Requests > 0);
        Assert.True(ScorePost.IsOutstanding("b"));

        GameConfig.CONTENT_HOST = Server.Address;
        // A new scene means a new ScorePost. It can only know of the unsent scores from what was
        // stored, which is what this test relies on.
        StartGame();
        WaitForPosts();
        Assert.Equal("Ann", Board("b").Single().Name);
    }

    [Fact]
    public void ANewNameReplacesTheOldOne()
    {
        Profile.SetPlayerName("Ann");
        StartGame();
        Play(500);
        WaitForPosts();
        Profile.SetPlayerName("Lee");
        ScorePost.Wake();
        // A new name makes scores due again that were already delivered. This has to be seen
        // first, because WaitForPosts would otherwise return at once on the strength of the old
        // posts.
        Scene.WaitFor(() => ScorePost.IsOutstanding("b"));
        WaitForPosts();

        ChangeComputer();   // elsewhere the name comes from the server
        Assert.Equal("Lee", Board("b").Single().Name);
    }

    [Fact]
    public void WhoTakesBackANewNameHasTheOldOneOnAllBoards()
    {
        Profile.SetPlayerName("Ann");
        StartGame();
        MakeTrouble("slow");
        Play(500);
        // The first post, still under Ann, is on its way when the name changes.
        Scene.WaitFor(() => Server.Requests > 0);
        Profile.SetPlayerName("Lee");
        ScorePost.Wake();
        Scene.WaitFor(static () => !ScorePost.IsOutstanding("b"));

        Profile.SetPlayerName("Ann");
        ScorePost.Wake();
        // Ann was the name at the start, but Lee may have reached the server in between. Going
        // back therefore counts as another change and makes the songs due once more.
        Scene.WaitFor(static () => ScorePost.IsOutstanding("b"));
        WaitForPosts();

        ChangeComputer();   // elsewhere the name comes from the server
        GameConfig.CONTENT_HOST = Server.Address;
        Assert.Equal("Ann", Board("b").Single().Name);
    }

    [Fact]
    public void ANewNameThatWasRefusedIsSentAgainThoughTheOldOneArrivesLater()
    {
        Profile.SetPlayerName("Ann");
        // Set before the game starts and without playing a song, so the score of the mode is what
        // there is to send.
        PlayerProgressStore.TrySetHighScore(GameMode.FreePlay, PlayerProgressStore.RunScoreId, 500);
        MakeTrouble("slow");
        StartGame();
        // One step sends the post with the old name over the slow connection. The trouble is
        // changed only after that, so the post with the new name is refused while the old one is
        // still under way.
        Scene.Step();

        MakeTrouble("unknown");
        Profile.SetPlayerName("Lee");
        ScorePost.Wake();
        // The board fills when the delayed post for Ann is answered. That success must not cancel
        // the need to send Lee, which the next Wake puts to the test.
        Scene.WaitFor(static () => ApplicationClient.Instance.Leaderboards.ForMode(GameMode.FreePlay).TopPlayers.Length > 0);
        GameConfig.CONTENT_HOST = Server.Address;
        ScorePost.Wake();

        Scene.WaitFor(static () => ApplicationClient.Instance.Leaderboards.ForMode(GameMode.FreePlay).TopPlayers.Single().name == "Lee");
    }

    [Fact]
    public void ABoardThatWasOpenBeforeHasTheNextBest()
    {
        Profile.SetPlayerName("Ann");
        StartGame();
        Play(500);
        WaitForPosts();
        var board = ApplicationClient.Instance.Leaderboards.ForMode(GameMode.FreePlay);
        float before = Ask<LeaderboardPlayer[]>((ok, no) => board.Load(ok, no))!.Single().score;

        Play(600);
        // The board isn't loaded again here; the post itself has to bring the higher score into
        // the copy that was read before.
        Scene.WaitFor(() => board.TopPlayers.Single().score > before);
    }

    [Fact]
    public void ABoardIsReadAgainAfterTheComputerHasSlept()
    {
        Profile.SetPlayerName("Ann");
        StartGame();
        Play(500);
        WaitForPosts();
        var board = ApplicationClient.Instance.Leaderboards.ForMode(GameMode.FreePlay);
        Ask<LeaderboardPlayer[]>((ok, no) => board.Load(ok, no));
        // Posts through the client and past the board, whose copy still holds the old score.
        Ask<GetGameModeLeaderboardResponse>((ok, no) => Client.PostGameModeScore(new(GameMode.FreePlay, 9000), ok, no));

        PlayerProgressStore.IsDebugMode = true;
        // Moves the clock by eight hours instead of waiting. By then the copy has to count as
        // outdated, so Load asks the server and finds 9000.
        TimeUtil.SetDebugTime(TimeUtil.GetNow().AddHours(8));
        Assert.Equal(9000, Ask<LeaderboardPlayer[]>((ok, no) => board.Load(ok, no))!.Single().score);
    }

    [Fact]
    public void ABoardWithHolesIsReadWithoutThem()
    {
        // The empty entry is dropped and missing texts become empty ones. 1e999 is beyond the
        // range of a floating-point number and comes out as 0, so no infinite score gets onto the
        // board.
        using var other = new LoopbackServer { Answer = """{ "topPlayers": [null, { "name": null, "playerId": null, "score": 5 }, { "name": "Ann", "score": 1e999 }] }"""u8.ToArray() };
        GameConfig.CONTENT_HOST = other.Address;

        var mode = Ask<GetGameModeLeaderboardResponse>((ok, no) => Client.GetGameModeLeaderboard(new(GameMode.FreePlay), ok, no))!;
        Assert.Equal([("", "", 5), ("", "Ann", 0)], mode.topPlayers.Select(static p => (p.PlayerId, p.Name, p.score)));
    }

    /// <summary>Everybody can see the ids on a board, and could try them in other requests.</summary>
    [Fact]
    public void IdsFromBoardsOpenNothing()
    {
        Profile.SetPlayerName("Ann");
        StartGame();
        Play(500);
        WaitForPosts();
        // An address and a backup are stored on the server first; without them the checks below
        // would succeed just because there is nothing to find.
        Ask<FollowUsResponse>((ok, no) => ApplicationClient.Instance.SupporterClient.FollowUs(new() { email = "ann@example.org" }, ok, no));
        BackUp();
        string seen = Board("b").Single().PlayerId;

        ChangeComputer();
        // Uses the id from the board as device id and then as backup id. Neither leads to Ann's
        // data, so these ids must stay independent of the public one.
        Engine.Preferences.SetString("DeviceIdKey", seen);
        Assert.Equal("", Ask<GetUserInformationResponse>(ApplicationClient.Instance.SupporterClient.GetUserInformation)!.email);
        Assert.False(Restore(seen));
    }

    /// <summary>Neither a new name nor a higher score, on none of the boards. With the backup, Ann herself goes on from another computer.</summary>
    [Fact]
    public void NobodyElseCanWriteUnderAnIdFromABoard()
    {
        Profile.SetPlayerName("Ann");
        StartGame();
        Play(500);
        WaitForPosts();
        string seen = Board("b").Single().PlayerId, backup = BackUp();

        ChangeComputer();
        // Takes over the public id but not the token that belongs to it, and so all four posts are
        // refused.
        Engine.Preferences.SetString(PlayerStorage.PublicIdKey, seen);
        Profile.SetPlayerName("Mallory");
        Assert.Equal([false, false, false, false], Post(900));

        ChangeComputer();
        Assert.Equal(("Ann", 500), (Board("b").Single().Name, Board("b").Single().score));
        // The backup brings the token along, and with it the same four requests are accepted on a
        // third computer.
        Assert.True(Restore(backup));
        Assert.Equal([true, true, true, true], Post(600));

        // One request for each kind of board, in a fixed order: mode, song, total points, points
        // of a song. True means that the server has accepted it.
        bool[] Post(int score) =>
        [
            Ask<PostGameModeScoreResponse>((ok, no) => Client.PostGameModeScore(new(GameMode.FreePlay, score), ok, no)) is not null,
            Ask<PostSongScoreResponse>((ok, no) => Client.PostSongScore(new("b", GameMode.FreePlay, score), ok, no)) is not null,
            Ask<PostTotalPPResponse>((ok, no) => Client.PostTotalPP(new(score), ok, no)) is not null,
            Ask<PostPlayerPPResponse>((ok, no) => Client.PostPlayerPP(new("b", score, score, GameDifficultMode.hard, 1), ok, no)) is not null,
        ];
    }

    [Fact]
    public void ARestoredPlayerGetsTheHigherScoresOfBothComputers()
    {
        Profile.SetPlayerName("Ann");
        StartGame();
        Play(500);
        WaitForPosts();
        string backup = BackUp();

        ChangeComputer();
        Profile.SetPlayerName("Ben");
        StartGame();
        Play(700);
        WaitForPosts();
        Assert.True(Restore(backup));
        // The restore turns Ben's computer into Ann's and keeps the better score, so ScorePost
        // sends 700 for her without another song being played. Ben had 700 first and stays above
        // her; the board is asked again until both rows are there.
        Scene.WaitFor(() => Board("b") is [_, { Name: "Ann", score: 700 }]);
    }

    /// <summary>The backup was made before the first score, so it has no token.</summary>
    [Fact]
    public void AfterAnEarlyBackupBothComputersCanWrite()
    {
        // The public id is fetched before the backup so that it is part of it.
        string known = Profile.GetPublicId(), backup = BackUp();
        Assert.True(PostSong(500));

        ChangeComputer();
        Assert.True(PostSong(400));   // as somebody else
        Assert.True(Restore(backup));
        Assert.True(PostSong(600));
        // The 600 must be accepted for the id under which the first computer has already written
        // 500, although the save held no token. The 400 belongs to the other player and stays a
        // row of its own.
        Assert.Equal((known, 600), (Board("b")[0].PlayerId, Board("b")[0].score));
    }

    /// <summary>Older versions made a random token at the first score, also if there was a backup.</summary>
    [Fact]
    public void AnEarlyBackupDoesNotReplaceTheTokenOfItsPlayer()
    {
        // Called for its effect: the id exists from here on and goes into the backup.
        Profile.GetPublicId();
        string backup = BackUp();
        Engine.Preferences.SetString(PlayerStorage.PlayerTokenKey, Guid.NewGuid().ToString());
        Assert.True(PostSong(500));

        // This happens on the same computer, which has already written with the random token. The
        // restore must leave that token in place, or the server would refuse the 600.
        Assert.True(Restore(backup));
        Assert.True(PostSong(600));
    }

    /// <summary>
    /// Only the first two underscores separate, so an avatar may contain more. Names are cut after
    /// 15 characters, here in the middle of a closing tag, and lose line breaks and signs that
    /// reverse the writing direction, while Japanese letters and emoji stay. Parts that are missing
    /// become empty texts.
    /// </summary>
    [Theory]
    [InlineData("id_cafe_cafe_1", "id", "cafe", "cafe_1")]
    [InlineData("id_<size=99>Huge</size>_", "id", "<size=99>Huge</", "")]
    [InlineData("id_\u202Eabc\n灯籠まつり👹_x", "id", "abc灯籠まつり👹", "x")]
    [InlineData("id", "id", "", "")]
    [InlineData("", "", "", "")]
    public void WhateverAStrangerSendsCanBeShown(string sent, string id, string name, string avatar)
    {
        var player = new SongLeaderboardPlayer { playerId = sent };
        Assert.Equal((id, name, avatar), (player.PlayerId, player.Name, player.AvatarId));
    }

    /// <summary>Returns the id of the backup.</summary>
    private string BackUp()
    {
        string id = Profile.GetBackupDataId();
        Assert.NotNull(Ask<GeneralResponse>((ok, no) => ApplicationClient.Instance.BackupClient.Backup(id, ok, no)));
        return id;
    }

    /// <summary>
    /// Restore reports success without a value, so an empty text is passed on; Ask needs something
    /// other than null to tell success from failure.
    /// </summary>
    private bool Restore(string backup) => Ask<string>((ok, no) => ApplicationClient.Instance.BackupClient.Restore(backup, () => ok(""), no)) is not null;

    /// <summary>
    /// Sends at once, without game or ScorePost, and tells whether the server has accepted the
    /// score under the present identity.
    /// </summary>
    private bool PostSong(int score) => Ask<PostSongScoreResponse>((ok, no) => Client.PostSongScore(new("b", GameMode.FreePlay, score), ok, no)) is not null;

    private SongLeaderboardPlayer[] Board(string song) =>
        Ask<GetSongLeaderboardResponse>((ok, no) => Client.GetSongLeaderboard(new(song, GameMode.FreePlay), ok, no))!.board;

    private void StartGame()
    {
        // Replacing the scene acts as a restart of the program: components are new, stored
        // progress remains. The final step lets them start before a test plays.
        Scene = new(Assets.Folder);
        Scene.Add<LevelController>(c => c.songData = new() { listSong = [.. Songs.Select(id => new Song { id = id, songName = id })] });
        Scene.Add<ScorePost>();
        Scene.Step();
    }

    /// <summary>All songs, one after the other.</summary>
    private static void Play(int score)
    {
        foreach (string song in Songs)
        {
            LevelController.ins.StartGame(GameMode.FreePlay, song, isTryWeek: false);
            LevelController.ins.AddScore(score, skipStore: false);
            // The tutorial gets a score like the rest but no points. The division is one of
            // integers, so 500 gives 50 out of 60.
            if (song != Song.TutorialId)
                PPRankingService.RecordSongPP(song, score / 10, score / 10 + 10, GameDifficultMode.hard, 1.4f);
        }
    }

    /// <summary>
    /// Done when none of the three songs is outstanding and the total last posted equals the
    /// present one. With nothing due it returns immediately, so after a change of name wait for an
    /// outstanding song first.
    /// </summary>
    private void WaitForPosts() => Scene.WaitFor(static () =>
        !Songs[..3].Any(ScorePost.IsOutstanding) && PPRankingService.LoadSongPPList().postedTotal == PPRankingService.TotalPP());
}
