/*
 * Checks what a play leaves in the player's saved progress: coins and tokens from a song, the win
 * bonus for each mode and difficulty, and the best result shown in the song list. Each test builds
 * a TestPlay, which supplies the running controller and its scene, and then ends the song, asks
 * for a bonus or feeds in result records. Much of the state is static (PlayerProgressStore,
 * PlaySetup.Current, LevelController.ins), so the play must exist before a test changes the setup
 * or reads a bonus.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using Xunit;

namespace LanternBeat.Progression;

public sealed class EarningTests : IDisposable
{
    /// <summary>
    /// xUnit creates and disposes an instance for every data row, so a debug flag set in one case
    /// cannot leak into the next.
    /// </summary>
    public void Dispose() => PlayerProgressStore.IsTutorialPlay = PlayerProgressStore.IsDebugMode = false;

    /// <summary>Coins are stored before the end of a song is celebrated. Closing the window then loses nothing, and the result pays nothing twice.</summary>
    [Theory]
    [InlineData("puddle-frog", GameDifficultMode.hard, false, 10 + 20 + 20 + 30 + 40 + 80 + 80 + 150)]   // and seven goals
    [InlineData("puddle-frog", GameDifficultMode.hard, true, 0)]   // a bot
    [InlineData("tutorial", GameDifficultMode.normal, false, 5)]
    public void WhatAPlayEarnsIsStoredWithItsLastNote(string song, GameDifficultMode difficulty, bool bot, int coins)
    {
        // With a single note in the chart, the one tap below is also the last note.
        var play = new TestPlay(song, difficulty, bot, chart: TestPlay.Notes((0, 1, 0)));
        // Without this handler the goals would pay nothing: 420 of the 430 coins in the first row
        // come from them, and 10 from the win itself.
        new SceneObject("Goals", Scenes.Permanent).Add<AchievementEventHandler>();
        PlayerProgressStore.IsDebugMode = true;
        TimeUtil.SetDebugTime(new(2026, 12, 30));   // Friday evenings bring more
        int before = PlayerProgressStore.GetCoin();
        play.Tap(Key.D, 1);

        play.Controller.EndSong();
        // One frame after the end has to be enough for the coins to be stored, before any result
        // is shown.
        play.Scene.Step(play.Frame);
        Assert.Equal(before + coins, PlayerProgressStore.GetCoin());
        int tokens = PlayerProgressStore.GetGachaItemCount("wheel-token");
        Assert.Equal(song != "tutorial" && !bot, tokens > 0);

        // Showing the result and pushing the collected activities again must leave both balances
        // as they were.
        play.Controller.WinResult();
        DataTransaction.Instance.PushActivity();
        play.Scene.Run(1);
        Assert.Equal((before + coins, tokens), (PlayerProgressStore.GetCoin(), PlayerProgressStore.GetGachaItemCount("wheel-token")));
    }

    [Theory]
    [InlineData(GameMode.FreePlay, 3, 5, 10, 15)]
    [InlineData(GameMode.FreePlayShottingGame, 3, 5, 10, 15)]
    [InlineData(GameMode.PlinkrowFreePlay, 5, 5, 5, 5)]
    public void WhoWinsASongEarnsMoreTheHarderItIs(GameMode mode, params int[] coins)
    {
        var play = new TestPlay(mode: mode).Controller;
        // The index is cast to the difficulty, so the coins in each row must follow the numeric
        // order of the enum.
        for (int difficulty = 0; difficulty < coins.Length; difficulty++)
        {
            PlaySetup.Current = PlaySetup.Current with { Difficulty = (GameDifficultMode)difficulty };
            Assert.Equal((coins[difficulty], 0), (play.GetCoinBonus(PlayOutcome.WIN), play.GetCoinBonus(PlayOutcome.LOSE)));
        }
    }

    [Fact]
    public void HarderWeeksPayMore()
    {
        _ = new TestPlay(mode: GameMode.StoryMode);   // in the first week, which has three songs

        // Each amount is three songs times the free play bonus: 3 × 3, 3 × 5, 3 × 10 and 3 × 15.
        // The setup is replaced right before each call, because the bonus follows the current
        // difficulty.
        Assert.Equal([9, 15, 30, 45], Enum.GetValues<GameDifficultMode>().Select(static difficulty =>
        {
            PlaySetup.Current = PlaySetup.Current with { Difficulty = difficulty };
            return LevelController.ins.GetCoinBonusWhenClearWeek();
        }));
    }

    /// <summary>A later play that goes worse takes nothing away.</summary>
    [Fact]
    public void TheSongListTellsTheBestOfAllPlays()
    {
        var play = new TestPlay("puddle-frog", mode: GameMode.PlinkrowFreePlay);
        foreach (var (score, hits, stars) in new[] { (900, 95, 2), (100, 65, 1) })
        {
            // Hits and misses add up to 100, so 95 hits mean 95 percent, which earns the grade
            // expected below. The second play is worse in score, hits and stars alike.
            play.Controller.resultRecord = new() { Score = score, PerfectCount = hits, MissCount = 100 - hits, Stars = stars };
            LevelController.ins.AddScore(score, skipStore: false);
            play.Controller.FillDataTransaction(PlayOutcome.WIN);
        }

        play.Scene.Enter(SceneNames.ModeSelect);
        ModeSelectController.ins!.OpenSubScreen(nameof(GameMode.PlinkrowFreePlay));
        play.Scene.Step();
        var list = ModeSelectController.ins.screenContainer.Find<ListSongController>()!;
        var row = (SongUI)list.scroller.CellAt(((List<SongLine>)list.Lines).FindIndex(static line => line.Song.id == "puddle-frog"))!;
        Assert.Equal(("900", "Ui/grade-a", 2), (row.best!.Written, row.medal!.picture!.Path, row.wonStars!.Value));
        Assert.True(row.best.Object.IsActive && row.medal.Object.IsActive && row.wonStars.Object.IsActive);
    }

    /// <summary>Otherwise the goal of a hard song could be won with the music of an easy one.</summary>
    [Fact]
    public void TheGoalOfASongNeedsItsMusic()
    {
        var play = new TestPlay(new PlaySetup("patchwork-dragon") { MusicId = "first-lantern" });
        Assert.Equal((false, true), (Counts("patchwork-dragon"), Counts("first-lantern")));

        // The record names both songs, the chart's and the music's, and the filter must go by the
        // music.
        bool Counts(string song) => new SongFilter { songId = song }.Check(new FinishedSongActivity(play.Controller.resultRecord).CreateContext());
    }
}
