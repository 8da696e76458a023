/*
 * Checks what playing is worth: points and health for single hits, accuracy and rating from the
 * counts, and performance points over several songs. Some tests play a small chart at exact times,
 * others call GameController or PPRankingService directly. Winning plays reach the stored list
 * through FillDataTransaction, and RecordSongPP writes to it directly. The tests rely on that list
 * being empty at their start, and those that play act in the order of the song's time.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Online;
using Xunit;

namespace LanternBeat.Gameplay;

public class ScoreTests : FreshStores
{
    /// <summary>What each of these brings: two perfect taps, a good, a cool and a bad one, a part of a hold, all of one, a missed note, a tap beside the notes, and a perfect tap.</summary>
    [Theory]
    [InlineData(GameDifficultMode.easy, Boosts.None, "4 5 3 2 1 11 17 0 0 4", "16 17 18 19 20 22 25 24 23 24")]
    [InlineData(GameDifficultMode.normal, Boosts.SpeedUp | Boosts.Health, "10 12 8 6 4 15 26 0 0 10", "31 32 33 34 35 38 41 40 39 40")]
    public void HitsBringPointsAndHealthAndMistakesCostThem(GameDifficultMode difficulty, Boosts boosts, string points, string health)
    {
        var play = new TestPlay(new PlaySetup("first-lantern") { Difficulty = difficulty, Boosts = boosts }, chart: chart =>
        {
            // Notes are lane, start and length in seconds. The one at 99 is never reached and
            // keeps the song from ending.
            TestPlay.Notes((0, 1, 0), (1, 2, 0), (2, 3, 0), (3, 4, 0), (0, 5, 0), (1, 6, 4), (2, 11, 2), (3, 14, 0), (0, 17, 0), (1, 99, 0))(chart);
            // Index 6 keeps the list in order of time, between the notes at 6 and 11.
            // mustHitSection stays false, which makes the note the opponent's.
            chart.boxes.Insert(6, new() { start_time = 7, length = 2 });   // a hold of the opponent brings the player nothing
        });
        LevelController.ins.currentScore = 1000;   // of the songs before this one
        List<int> won = [], left = [];
        int before = 0;

        Do(() => play.Tap(Key.D, 1));
        Do(() => play.Tap(Key.F, 2));
        // From here the taps come later and later: 100 ms is good, 130 ms cool and 200 ms bad.
        Do(() => play.Tap(Key.J, 3.1));
        Do(() => play.Tap(Key.K, 4.13));
        Do(() => play.Tap(Key.D, 5.2));
        Do(() => Hold(Key.F, 6, 6.7));
        Do(() => Hold(Key.J, 11, 13.1));
        Do(() => play.Until(() => play.Music.HeardTime > 15.5, 9));
        // No note is near 16.7, so this tap costs health and counts as a miss. The perfect tap
        // after it brings the points of the first one again, not those of the second in a row.
        Do(() => play.Tap(Key.J, 16.7));
        Do(() => play.Tap(Key.D, 17));

        Assert.Equal((points, health), (string.Join(' ', won), string.Join(' ', left)));
        var shown = play.Controller.gameUI;
        // The score shown includes the 1000 from before. Five perfect hits give 500, the good one
        // 75, cool and bad together 75, the two misses 0: 650 / 10 = 65.
        Assert.Equal(($"{1000 + won.Sum():#,0}", "2", $"{65:0.0}%"), (shown.scoreText!.Written, shown.missText!.Written, shown.accuracyText!.Written));

        void Hold(Key key, double from, double to)
        {
            play.Press(key, isDown: true, from);
            play.Press(key, isDown: false, to);
        }

        // Notes what one action changed: the points as a difference to the last score, the health
        // as it stands, cut to a whole number.
        void Do(Action what)
        {
            what();
            won.Add(play.Controller.score - before);
            left.Add((int)play.Controller.healthBar.currentHealth);
            before = play.Controller.score;
        }
    }

    /// <summary>
    /// With no notes passed the accuracy is 100 and the rating open. Otherwise it is cut to two
    /// places, not rounded: 7 perfect and 1 good make 775 / 8 = 96.875, thus 96.87.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0, 0, 100, 1, "?")]
    [InlineData(8, 0, 0, 0, 0, 100, 1, "SFC")]
    [InlineData(7, 1, 0, 0, 0, 96.87, 1, "GFC")]
    [InlineData(4, 2, 1, 1, 0, 78.12, 18, "FC")]
    [InlineData(5, 0, 0, 0, 3, 62.5, 43, "SDCB")]
    [InlineData(0, 0, 0, 0, 10, 0, 99, "Clear")]
    public void HitsMakeAccuracyStandingAndRating(int perfect, int good, int cool, int bad, int miss, float accuracy, int top, string rating)
    {
        var play = new GameController
        {
            perfectCount = perfect, goodCount = good, coolCount = cool, badCount = bad, missCount = miss,
            passedOwnNoteCount = perfect + good + cool + bad + miss,
        };

        Assert.Equal((accuracy, top, rating), (play.GetAccuracy(), play.GetTopPercent(), play.GetRatingFC()));
    }

    [Fact]
    public void OnlyTheBestSongsCountForPerformancePoints()
    {
        var service = new PPRankingService { noteCount = 500, maxCombo = 400 };
        Assert.Equal(110, PPRankingService.ComputeMaxPP(150, 1.5f, 0.25f, 0));
        Assert.Equal(168, service.ComputePlayPP(95, 220));
        // A service without any notes gives 0 even at full accuracy.
        Assert.Equal(0, new PPRankingService().ComputePlayPP(100, 220));

        Assert.True(Record("b", 100));
        Assert.True(Record("a", 150));
        Assert.True(Record("c", 50));
        // A better play replaces the song's earlier one; an equal one or one with 0 points changes
        // nothing and returns false.
        Assert.True(Record("a", 200));
        Assert.False(Record("a", 200));
        Assert.False(Record("d", 0));
        // The songs hold 200, 100 and 50. Their plain sum would be 350, but lower ones count for
        // less.
        Assert.Equal(340, PPRankingService.TotalPP());

        // Three songs are stored already, so this fills the list exactly. Its lowest is then "c"
        // with 50, which an equal 50 does not push out but 51 does.
        for (int i = 0; i < GameConfig.TOP_PP_EACH_PLAYER - 3; i++)
            Record($"{i}", 60);
        Assert.False(Record("late", 50));
        Assert.True(Record("late", 51));
        Assert.DoesNotContain(PPRankingService.LoadSongPPList().listPlayerPP, song => song.songId == "c");

        // A longer list never takes points away.
        (int before, int usual) = (PPRankingService.TotalPP(), GameConfig.TOP_PP_EACH_PLAYER);
        GameConfig.TOP_PP_EACH_PLAYER += 5;
        for (int i = 0; i < 5; i++)
            Record($"more {i}", 40);
        int after = PPRankingService.TotalPP();
        // The limit is static, so it is put back before the check; a failure then doesn't carry it
        // into other tests.
        GameConfig.TOP_PP_EACH_PLAYER = usual;
        Assert.Equal(before, after);

        static bool Record(string song, int pp) => PPRankingService.RecordSongPP(song, pp, pp, GameDifficultMode.normal, speed: 1);
    }

    /// <summary>Otherwise its easiest seconds would bring as many points as all of it.</summary>
    [Theory]
    [InlineData(0, 3)]
    [InlineData(1, 0)]
    public void APartOfASongBringsNoPoints(int start, int end)
    {
        // A start or an end alone is enough to make it a part.
        var play = new TestPlay(part: (start, end), chart: TestPlay.Notes((0, 2, 0)));
        play.Tap(Key.D, 2);
        play.Controller.FillDataTransaction(PlayOutcome.WIN);
        // The tap did count as a perfect hit, so the empty list comes from playing only a part.
        Assert.Equal(1, play.Controller.perfectCount);
        Assert.Empty(PPRankingService.LoadSongPPList().listPlayerPP);
    }

    /// <summary>The boards also need the difficulty and the speed of the play.</summary>
    [Fact]
    public void APerfectPlayBringsAllItsPoints()
    {
        var play = new TestPlay(difficulty: GameDifficultMode.hard, chart: TestPlay.Notes((0, 1, 0), (1, 1.5f, 0)));
        play.Tap(Key.D, 1);
        play.Tap(Key.F, 1.5);
        play.Controller.FillDataTransaction(PlayOutcome.WIN);

        var song = Assert.Single(PPRankingService.LoadSongPPList().listPlayerPP);
        Assert.True(song.pp > 0);
        // With both notes hit perfectly, the points won must equal the most that the song can
        // bring.
        Assert.Equal(("first-lantern", song.mostPP, GameDifficultMode.hard, play.Controller.GetSpeedRate()), (song.songId, song.pp, song.difficulty, song.speed));
        Assert.Equal(5, PlayerProgressStore.GetHighScoreStar("first-lantern"));   // the best medal
    }
}
