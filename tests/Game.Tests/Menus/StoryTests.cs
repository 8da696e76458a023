/*
 * Checks how a player moves through the story: which song follows, what a week played to its end
 * opens and pays, and how events and mods change that. A test builds a Catalogue whose ids give
 * the weeks, so "a1 a2 b1" makes week 0 of two songs and week 1 of one. StartGame sets up a play;
 * NextSong, PreviousSong and ClearWeek then change the state besides giving an answer, so the
 * order of calls matters. Locks, coins and best scores are read back from LevelController and
 * PlayerProgressStore.
 */
using LanternBeat.Content;
using LanternBeat.Core;
using Xunit;

namespace LanternBeat.Menus;

public sealed class StoryTests : IDisposable
{
    public StoryTests() => GameConfig.MIN_WEEK_IN_MOD_TO_UNLOCK_FIRST_WEEK = 3;

    public void Dispose() => (GameConfig.MIN_WEEK_IN_MOD_TO_UNLOCK_FIRST_WEEK, PlayerProgressStore.IsDebugMode) = (3, false);

    [Fact]
    public void AWeekPlayedThroughOpensWhatFollowsAndPaysCoins()
    {
        // c is named before b, against the order of the catalogue: NextSong has to go to c1, while
        // GetNextWeeks gives the numbers in rising order.
        var state = new Catalogue("a1 a2 b1 c1", data => data.weeksRelationships = [new() { weekId = "a", nextWeeksId = ["c", "b"], nextWeeksIdCanUnlock = ["c", "b"] }]).State;
        int coins = PlayerProgressStore.GetCoin();
        state.StartGame(GameMode.StoryMode, "", false);
        Assert.Equal([true, false, false], Unlocked(state));

        state.AddScore(100, false);
        Assert.False(state.IsClearWeek());
        var next = state.NextSong()!;
        Assert.Equal("a2", next.id);
        state.Begin(state.GoOnWith(next));
        // 70 is the first try at a2 and is taken back by ReplaySong, so the week counts 100 + 50 =
        // 150. The best for the week is still 100 + 70 = 170.
        state.AddScore(70, false);
        Assert.Equal("a2", state.ReplaySong().id);   // only the second try counts for the week
        state.AddScore(50, false);
        Assert.Equal(150, state.currentScore);
        Assert.True(state.IsClearWeek());
        state.ClearWeek();

        Assert.Equal("c1", state.NextSong()?.id);
        Assert.Equal([true, true, true], Unlocked(state));
        Assert.Equal([1, 2], LevelController.GetNextWeeks(0));
        Assert.Equal(coins + 2 * GameConfig.NUM_COIN_BONUS_EACH_SONG_WEEK_CLEAR, PlayerProgressStore.GetCoin());
        Assert.Equal(170, PlayerProgressStore.GetHighScore(GameMode.StoryMode, "week-a"));   // with the better try
        Assert.Equal(170, PlayerProgressStore.GetHighScore(GameMode.StoryMode, PlayerProgressStore.RunScoreId));
        Assert.Equal(100, PlayerProgressStore.GetHighScore(GameMode.FreePlay, "a1"));
    }

    [Fact]
    public void AfterTheLastSongNothingComes()
    {
        var state = new Catalogue("a1 b1").State;
        state.currentWeek = 1;
        state.StartGame(GameMode.StoryMode, "", false);

        Assert.Null(state.NextSong());
        Assert.Equal(0, LevelController.GetCurrentWeekUnlock());

        state.StartGame(GameMode.FreePlay, "b1", false);
        Assert.Null(state.NextSong());
    }

    /// <summary>Testers can start any song of the story, whichever week is chosen.</summary>
    [Fact]
    public void ASongEndsItsOwnWeek()
    {
        var state = new Catalogue("a1 b1 c1").State;
        // The chosen week is still 0, but the song belongs to week 1, and that is the one to be
        // completed.
        state.StartGame(GameMode.StoryMode, "b1", false);

        Assert.Equal(1, state.ClearWeek().Week);
        Assert.Equal([false, true], ((int[])[0, 1]).Select(week => state.IsWeekCompleted(GameMode.StoryMode, week)));
    }

    [Theory]
    [InlineData("a b", true)]
    [InlineData("b", false)]   // the first week was skipped by watching a film
    [InlineData("b a", false)]   // the second one follows again
    public void TheStoryIsOverWithItsLastSongAndAllWeeks(string cleared, bool isOver)
    {
        var state = new Catalogue("a1 b1").State;
        bool isStoryOver = false;
        foreach (string week in cleared.Split(' '))
        {
            state.StartGame(GameMode.StoryMode, week + "1", false);
            // Only the answer of the last ClearWeek counts. With "b a" both weeks are completed,
            // but the last song cleared is a1, so the story goes on.
            isStoryOver = state.ClearWeek().IsStoryOver;
        }

        Assert.Equal(isOver, isStoryOver);
    }

    [Theory]
    [InlineData(GameMode.StoryMode, 1)]
    [InlineData(GameMode.FreePlay, 0)]   // the story stays where the player has left it
    public void TheWayBackLeadsThroughTheSameWeeksToTheFirstSong(GameMode mode, int week)
    {
        var state = new Catalogue("a1 b1").State;
        state.StartGame(mode, "a1", false);

        // Tuples are evaluated from left to right, so currentWeek is read after NextSong has moved
        // it; with the two exchanged, the old week would be checked.
        Assert.Equal(("b1", week), (state.NextSong()?.id, state.currentWeek));
        Assert.Equal(("a1", 0), (state.PreviousSong()?.id, state.currentWeek));
        Assert.Null(state.PreviousSong());
    }

    [Fact]
    public void TryingAWeekOpensNothingAndEndsWithIt()
    {
        var state = new Catalogue("a1 a2 b1").State;
        // The last argument makes it a trial: it ends after a2, although b1 follows in the story.
        state.StartGame(GameMode.StoryMode, "a1", true);

        Assert.Equal("a2", state.NextSong()?.id);
        Assert.Null(state.NextSong());
        Assert.Equal([true, false], Unlocked(state));
    }

    [Fact]
    public void AnEventEndsAfterEachWeekAndKeepsItsOwnProgress()
    {
        var state = new Catalogue("a1 a2 b1", data =>
            data.eventDataMasters = [new() { eventId = "party", eventWeeksData = [new() { weekId = "a" }, new() { weekId = "b" }] }]).State;
        state.currentWeek = 1;
        state.eventService.SelectEvent("party");
        state.EnterEventMode();
        state.StartGame(GameMode.EventMode, "", false);

        // a2 is still to come, so EndWeek opens nothing yet. After a2 it opens week 1 at once, and
        // the NextSong that follows returns null instead of b1.
        Assert.Null(state.EndWeek());
        Assert.Equal(0, LevelController.GetCurrentWeekUnlock());
        Assert.Equal("a2", state.NextSong()?.id);
        state.EndWeek();
        Assert.Equal(1, LevelController.GetCurrentWeekUnlock());   // also for who leaves now
        Assert.Null(state.NextSong());
        Assert.Equal(1, LevelController.GetCurrentWeekUnlock());

        state.QuitEventMode();
        Assert.Equal((0, 1), (LevelController.GetCurrentWeekUnlock(), state.currentWeek));   // the story is still where the player left it
    }

    /// <summary>The game may be open over the midnight at which the event ends.</summary>
    [Fact]
    public void AWeekIsInTheStoryAgainAfterItsEvent()
    {
        PlayerProgressStore.IsDebugMode = true;
        var game = new Catalogue(
            "a1 b1 c1",
            data =>
            {
                // The clock is set before the lists are made, so the event is still running and
                // keeps week b out of the story.
                TimeUtil.SetDebugTime(new(2027, 1, 9));
                data.eventDataMasters = [new() { eventId = "party", endTime = "2027-01-10", eventWeeksData = [new() { weekId = "b" }] }];
            },
            ("Scenes/Home.xml", "<scene/>"));
        Assert.Equal(["a", "c"], game.State.weeksInfo.Select(week => week.weekId));

        // The event is over as soon as its end date begins. The lists are brought up to date when
        // the scene is entered.
        TimeUtil.SetDebugTime(new(2027, 1, 10));
        game.Scene.Enter("Home");

        Assert.Equal(["a", "b", "c"], game.State.weeksInfo.Select(week => week.weekId));
        Assert.Equal("a1 b1 c1", game.Listed);
    }

    /// <summary>
    /// A mod's first week is open from the start when the mod has at least the configured number of
    /// weeks: 2 of 2 is enough, 1 isn't. Zero switches the rule off instead of opening every mod.
    /// </summary>
    [Theory]
    [InlineData(2, 2, true)]
    [InlineData(2, 1, false)]
    [InlineData(0, 2, false)]
    public void TheFirstWeekOfALargeModIsOpen(int least, int weeks, bool isOpen)
    {
        GameConfig.MIN_WEEK_IN_MOD_TO_UNLOCK_FIRST_WEEK = least;
        var state = new Catalogue(weeks == 2 ? "a1 m1 n1" : "a1 m1", data => data.listSong.ForEach(s => s.modId = s.id == "a1" ? "" : "mod")).State;

        Assert.Equal(isOpen, state.IsWeekUnlocked(GameMode.StoryMode, 1));
    }

    /// <summary>Mods whose first week is open to everybody say nothing about the progress of a player.</summary>
    [Fact]
    public void ANewPlayerBeginsWithTheFirstWeek()
    {
        GameConfig.MIN_WEEK_IN_MOD_TO_UNLOCK_FIRST_WEEK = 2;
        var state = new Catalogue("a1 b1 m1 n1", data => data.listSong.ForEach(s => s.modId = s.id is "a1" or "b1" ? "town" : "mod")).State;

        Assert.True(state.IsWeekUnlocked(GameMode.StoryMode, 2));
        Assert.Equal((0, false), (state.GetMaxWeekUnlocked(GameMode.StoryMode), state.IsWeekChosen));

        // Week 2 is open already as the first of its mod. This call opens week 1, and the highest
        // week reached is then 1, not 2.
        LevelController.CheckAndUnlockNextWeek(0);
        Assert.Equal(1, state.GetMaxWeekUnlocked(state.gameMode));
    }

    [Fact]
    public void TheTutorialDoesNotNameItsWeek()
    {
        // A week takes its name from a singer. The first song becomes the tutorial, so Teacher is
        // passed over and Frog, from the next song, is used.
        var weeks = new Catalogue("t1 t2 u1", data => (data.listSong[0].id, data.listSong[0].singer, data.listSong[1].singer) = (Song.TutorialId, "Teacher", "Frog")).State.weeksInfo;

        Assert.Equal(["Frog", "singer u"], weeks.Select(w => w.weekName));
    }

    /// <summary>
    /// Evaluated when it is compared, so it gives the locks as they are at that assertion.
    /// </summary>
    private static IEnumerable<bool> Unlocked(LevelController state) => state.weeksInfo.Select(w => state.IsWeekUnlocked(GameMode.StoryMode, w.week));
}
