/*
 * Checks the goals of the game: which plays reach them, how their filters count, how rewards and
 * notices appear, and where a tap on a goal leads. Most tests build a record with Won, pass it
 * through Finish and then ask the goal collection or Goals what has been reached. Tests of popups
 * and notices instead let scene time run and look at what is visible at chosen moments. Touch and
 * Row work on the goal list in the menu, while Evenings supplies a long series of plays that must
 * reach every goal.
 */
using System.Globalization;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Progression;

public sealed class GoalTests : Player
{
    /// <summary>
    /// Goes back to Resources at each use. The tests read Collected and Show through it after their
    /// plays, so progress has to be visible here whenever it was made.
    /// </summary>
    private static List<BaseAchievement> All => Resources.Load<AchievementCollection>(AchievementCollection.Path)!.AllAchievements;

    [Fact]
    public void EveryGoalCanBeWonAndEveryWordOfItIsTranslated()
    {
        // The outer keys of all translation tables are merged, so a goal's texts may come from any
        // of them.
        var table = Resources.LoadAll<Dictionary<string, Dictionary<string, string>>>("TextTranslator").SelectMany(f => f.Keys).ToHashSet();
        // The goal's id is the failure message, which names the goal that lacks a text.
        Assert.All(All, a => Assert.True(table.Contains(a.title) && table.Contains(a.content), a.id));
        Assert.DoesNotContain(All.SelectMany(a => a.Rewards), r => r.Num < 1 || r.Description.Length == 0 || r.Icon is null);

        // The same few evenings, again and again.
        foreach (var play in Evenings())
            GameActivityCenter.Instance.PushActivity(play);
        // A single step has to deliver the whole queue, however many plays were pushed.
        Scene.Step();

        // Comparing joined ids with an empty text makes a failure list exactly the goals that were
        // not reached.
        Assert.Equal("", string.Join(' ', All.Where(a => !a.Collected).Select(a => a.Id)));
        Assert.All(All, a => Assert.DoesNotContain("~", a.Title + a.Content, StringComparison.Ordinal));
    }

    [Fact]
    public void ADuelIsAPlayButNotAPerfectOne()
    {
        // Accuracy and score are high enough to tempt other goals, but a duel may bring only the
        // three listed below, even when played three times.
        var duel = new DuelPlayResultRecord { SongId = "first-lantern", Accuracy = 100, Difficulty = GameDifficultMode.hell, Score = 99_999 };
        for (int i = 0; i < 3; i++)
            Finish(duel);

        Assert.Equal(["first-song", "table-for-two", "first-hell"], All.Where(a => a.Collected).Select(a => a.Id));
    }

    [Fact]
    public void OnlyWhatThePlayerHasPlayedHimselfAndWholeCounts()
    {
        // In order: played by a bot, begun late, stopped early, practised, and a character test.
        PlaySetup[] others = [new("first-lantern") { IsBot = true }, new("first-lantern") { Start = 10 }, new("first-lantern") { End = 50 }, new("first-lantern") { Mode = GameMode.PracticeFreePlay }, new("first-lantern") { Mode = GameMode.CharacterTest }];
        foreach (var setup in others)
        {
            // The play is a normal win apart from its setup, so the setup alone must rule it out.
            var play = Won();
            play.Setup = setup;
            Finish(play);
        }

        Assert.False(Goals.IsAchievementCollected("first-song"));
        Finish(Won(song: "tutorial"));
        Assert.False(Goals.IsAchievementCollected("first-song"));
        var lost = Won();
        lost.IsWin = false;
        // A lost play counts for the goal about losing, but not for the one about a first song.
        DataTransaction.Instance.PushActivity(lost);
        Scene.Step();
        Assert.Equal((false, true), (Goals.IsAchievementCollected("first-song"), Goals.IsAchievementCollected("first-loss")));
        // The counterpart to all the refusals above: an ordinary win does reach the goal, so they
        // were not caused by a goal that cannot be reached.
        Finish(Won());
        Assert.True(Goals.IsAchievementCollected("first-song"));
    }

    /// <summary>
    /// 1 January 2027 is a Friday. The first three rows try 18:00 itself, the minute before it, and
    /// the same hour on Saturday. The last three show that the week goal needs puddle-frog among
    /// the songs and story mode.
    /// </summary>
    [Theory]
    [InlineData("friday-night", "first-lantern", GameMode.FreePlay, "2027-01-01 18:00", true)]
    [InlineData("friday-night", "first-lantern", GameMode.FreePlay, "2027-01-01 17:59", false)]
    [InlineData("friday-night", "first-lantern", GameMode.FreePlay, "2027-01-02 18:00", false)]
    [InlineData("week-frog", "puddle-frog first-lantern goldfish", GameMode.StoryMode, "2026-12-30", true)]
    [InlineData("week-frog", "first-lantern goldfish", GameMode.StoryMode, "2026-12-30", false)]
    [InlineData("week-frog", "puddle-frog first-lantern goldfish", GameMode.FreePlay, "2026-12-30", false)]
    public void AGoalAsksForWhatItSays(string goal, string songs, GameMode mode, string date, bool isReached)
    {
        // Read before the plays, because reaching a secret goal makes it visible.
        bool isSecret = !All.Find(a => a.Id == goal)!.Show;
        foreach (string song in songs.Split(' '))
        {
            // Only goldfish, the last song in each week row, marks the week as cleared.
            var play = Won(mode, song: song);
            (play.Date, play.IsClearWeek) = (DateTime.Parse(date, CultureInfo.InvariantCulture), song == "goldfish");
            Finish(play);
        }

        Assert.Equal((isReached, goal == "friday-night"), (Goals.IsAchievementCollected(goal), isSecret));
        // A goal that isn't secret is visible either way; a secret one only after it is reached.
        Assert.Equal(isReached || !isSecret, All.Find(a => a.Id == goal)!.Show);
    }

    /// <summary>They are modes of their own, but a challenge or the settings can ask for them, too.</summary>
    [Fact]
    public void RisingNotesCountWhereverTheyRise()
    {
        // The setup is made while notes rise, and the setting is turned back before the play is
        // finished. The play must keep the direction it began with.
        Settings.CurrentNoteDirection = NoteDirection.DOWN_TO_UP;
        var risen = Won();
        risen.Setup = new("first-lantern");
        Settings.CurrentNoteDirection = NoteDirection.UP_TO_DOWN;   // during the play, for the next one
        Finish(risen);
        // Played with falling notes, this one must not add to the count.
        Finish(Won());
        var challenge = Won(GameMode.Challenge);
        challenge.Setup = new("first-lantern") { Mode = GameMode.Challenge, ChallengeMode = GameMode.FreePlayNoteUp };
        Finish(challenge);

        var nearest = Scene.Add("Progression/NearGoal").Need<NearGoal>();
        nearest.Show();
        // Two of the four kinds of play could be mistaken here, so the number matters: the setting
        // and the challenge each count once, the ordinary play doesn't, which gives 2 of 3.
        Assert.Equal((All.Find(static a => a.Id == "upside-down")!.Title, "2 / 3"), (nearest.txtTitle.Written, nearest.txtProgress.Written));
    }

    [Fact]
    public void AWeekWithoutAMissNeedsItForEverySongSinceItsLastMiss()
    {
        // Plays one story song and tells whether the goal has been reached by then. The calls
        // build on each other, so their order matters.
        bool IsSpotless(string song, int misses, bool isLast)
        {
            var play = Won(GameMode.StoryMode, song: song, misses: misses);
            play.IsClearWeek = isLast;
            Finish(play);
            return Goals.IsAchievementCollected("spotless-night");
        }

        // Bram's week has two songs. A miss in the first one counts until it is played again.
        Assert.False(IsSpotless("badger-drum", 0, false));
        // This miss replaces the clean play just before it.
        Assert.False(IsSpotless("badger-drum", 1, false));
        // The week ends cleanly, but the latest play of badger-drum still has its miss.
        Assert.False(IsSpotless("firefly-glade", 0, true));
        // The clean firefly-glade from the call before still counts, so now the latest play of
        // both songs is without a miss.
        Assert.True(IsSpotless("badger-drum", 0, true));
    }

    [Fact]
    public void AModeIsAnnouncedAfterTheWeekThatUnlocksItNow()
    {
        // Looks the filter up afresh at each call. Single also fails the test if the goal had no
        // week filter or more than one.
        static int Week() => All.Find(static a => a.Id == "ChallengeAchievement")!.Filters.OfType<StoryModeWeekFilter>().Single().weekFilter.Week;
        int before = Week();
        // The goal was already read once above, so a week number copied at loading time would fail
        // here.
        GameConfig.CHALLENGE_UNLOCK_WEEK = before + 2;   // a remote value arrives
        Assert.Equal(before + 2, Week());
    }

    /// <summary>The count may pass its target while another condition isn't met. It must still count as reached later.</summary>
    [Fact]
    public void ACountThatWentOnStaysGood()
    {
        var filter = new NoneVolatineCountableFilter { achievementId = "x", count = 2, targets = [MissFilter.UnlimitMissFilter] };
        var context = new AchievementContext(new());

        // The checks run while the sequence is compared, thus before Progress is read. With a
        // count of 2 they give false at 1, true at 2 and still true at the third, while the
        // progress stays at 2 of 2.
        Assert.Equal([false, true, true], Enumerable.Range(0, 3).Select(_ => filter.Check(context)));
        Assert.Equal(new(2, 2), filter.Progress);
    }

    /// <summary>
    /// Broken means that the condition can't be met any more, as misses only grow. Five misses
    /// break "less than 5", and six break "equals 5", but "more than 5" with five misses is neither
    /// met nor broken, since one more miss would meet it.
    /// </summary>
    [Theory]
    [InlineData(ComparisonKind.LESS_THAN, 5, 4, true, false)]
    [InlineData(ComparisonKind.LESS_THAN, 5, 5, false, true)]
    [InlineData(ComparisonKind.EQUALS, 5, 5, true, false)]
    [InlineData(ComparisonKind.EQUALS, 5, 6, false, true)]
    [InlineData(ComparisonKind.MORE_THAN, 5, 5, false, false)]
    [InlineData(ComparisonKind.MORE_THAN, 5, 6, true, false)]
    public void ACountOfAPlayIsMetAndBroken(ComparisonKind mode, int target, int misses, bool isMet, bool isBroken)
    {
        var filter = new MissFilter { totalMiss = target, compareModes = mode };
        var record = new PlayResultRecord { MissCount = misses };

        Assert.Equal((isMet, isBroken), (filter.Check(new AchievementContext(record)), filter.IsBroken(record)));
        // The colour follows isMet alone, so a condition that is still open already shows the
        // failing colour.
        Assert.Contains(isMet ? StatusColors.Pass : StatusColors.Fail, filter.GetLiveProgressText(record), StringComparison.Ordinal);
        // An event that isn't a play has no misses to count and must not meet the filter.
        Assert.False(filter.Check(new ActionEventContext(new())));
    }

    /// <summary>The player presses Next at once. Nothing about rewards may appear over the next song.</summary>
    [Fact]
    public void RewardsAreGivenAtOnceAndAnnouncedOnceNoPlayRuns()
    {
        int coins = PlayerProgressStore.GetCoin();
        for (int i = 0; i < 5; i++)
            Finish(Won(accuracy: 95, misses: 0, difficulty: GameDifficultMode.hard));
        // Stored right after the plays, before any popup has opened.
        Assert.Equal((coins + 20 + 20 + 30 + 40, 50), (PlayerProgressStore.GetCoin(), PlayerProgressStore.GetGachaItemCount("wheel-token")));

        // A GameStatic in the scene is enough to count as a running play; no controller is needed.
        var play = Scene.Add<GameStatic>(g => g.gameController = null!);
        Scene.Run(10);
        Assert.True(RewardSystem.ins.IsAnnouncing);
        Assert.False(RewardSystem.ins.GetRewardReceivedPopup().IsShown);

        play.Object.DestroyNow();
        Scene.Run(3.5f);   // first the goals themselves are seen
        var popup = RewardSystem.ins.GetRewardReceivedPopup();
        var seen = new List<string>();
        // Each round gives the next popup a second to open, notes its text and closes it, since
        // the following one waits until then.
        while (RewardSystem.ins.IsAnnouncing)
        {
            Scene.Run(1);
            seen.Add($"{popup.numText.Written} {popup.guideText.Written}");
            popup.Hide();
        }

        // Coins from four goals are added up in one popup, 20 + 20 + 30 + 40 = 110, with the
        // goals' names joined. Tokens are another kind of reward and get a popup of their own.
        Assert.Equal(["x110 First Spark, Steady Hands, Hot Steam, Not a Scratch", "50 tokens Warmed Up"], seen);
    }

    [Fact]
    public void EnterPressedTwiceClosesOneRewardOnly()
    {
        RewardSystem.ins.Announce([new(RewardType.GET_ITEM, description: "first"), new(RewardType.GET_ITEM, description: "second")]);
        Scene.Run(1);
        var popup = RewardSystem.ins.GetRewardReceivedPopup();

        Scene.Strike(Key.Enter);
        Scene.Run(0.1f);
        // Only 0.1 s after the first press, this one must be ignored, or the second reward would
        // vanish unread.
        Scene.Strike(Key.Enter);
        Assert.Equal((true, "second"), (popup.IsShown, popup.guideText.Written));

        // After half a second more, the key works again.
        Scene.Run(0.5f);
        Scene.Strike(Key.Enter);
        Assert.False(popup.IsShown);
    }

    [Fact]
    public void GoalsThatComeTogetherShareANoticeAndLaterOnesFollow()
    {
        var notice = AchievementNotificationController.ins;
        notice.Hide();
        notice.Show(All[..3]);
        // Read again after each wait below, so this has to be the container's live list and not a
        // snapshot.
        var rows = notice.collectedAchievementContainer.Children;
        Scene.Run(0.1f);
        // The fourth goal gets a row of its own, but it stays inactive while the shared notice is
        // shown.
        notice.Show([All[3]]);
        Scene.Run(0.1f);
        Assert.Equal(("3 goals reached", 2, 1), (rows[0].Need<AchievementNotificationItemController>().txtTitle.Written, rows.Count, rows.Count(static r => r.ActiveInScene)));

        RewardSystem.ins.HandleReceivedReward(new RewardData { rewardType = RewardType.GET_COIN, num = 10 });
        Scene.Run(7);   // while a popup covers the goals, their time doesn't run
        // Both rows still exist after seven seconds, though neither is visible: the popup hides
        // them without using up their time.
        Assert.Equal((0, 2), (rows.Count(static r => r.ActiveInScene), rows.Count));
        RewardSystem.ins.GetRewardReceivedPopup().Hide();
        // Long enough for the shared notice to finish and leave, so that the waiting goal is the
        // only row left.
        Scene.Run(4);
        Assert.Equal(All[3].Title, Assert.Single(rows).Need<AchievementNotificationItemController>().txtTitle.Written);
        Scene.Run(3);
        Assert.Empty(rows);
    }

    [Fact]
    public void WhoPlaysOnSeesOnlyGoalsAgainThatWereHardlySeen()
    {
        var notice = AchievementNotificationController.ins;
        notice.Hide();
        var rows = notice.collectedAchievementContainer.Children;
        notice.BindToUI(All[0]);
        // By the time the play starts, the first goal has been on screen for 2 s and the second
        // for 0.5 s. That is enough for the first to be dropped, while the second comes back after
        // the play.
        Scene.Run(1.5f);
        var late = notice.BindToUI(All[1]);
        Scene.Run(0.5f);

        var play = Scene.Add<GameStatic>(g => g.gameController = null!);
        Scene.Run(0.1f);
        play.Object.DestroyNow();
        Scene.Run(0.1f);

        Assert.Equal([late.Object], rows);
        Assert.True(late.Object.ActiveInScene);
    }

    /// <summary>
    /// A null search means that the target screen has no search to compare; an empty one means that
    /// the search must be blank.
    /// </summary>
    [Theory]
    [InlineData("nine-tunes", "FreePlay", "One Bell, Nine Tunes")]
    [InlineData("steady-hands", "FreePlay", "")]
    [InlineData("week-lion", "StoryMode", null)]
    public void AGoalLeadsToWhereItCanBeReached(string goal, string screen, string? search)
    {
        Touch(goal);

        Assert.Equal(screen, ModeSelectController.ins!.currentSubScreen);
        if (search is not null)
            Assert.Equal(search, Scenes.Root.Find<FreePlayController>()!.search.Content);
        // Touch opens another story screen with its own chosen week beforehand, so the week must
        // be set by the goal itself.
        if (screen == "StoryMode")
            Assert.Equal("stone-gate", LevelController.ins.GetWeekIdByWeek(LevelController.ins.currentWeek));
    }

    [Theory]
    [InlineData("follow-the-lights", GameMode.Challenge)]
    [InlineData("sure-aim", GameMode.FreePlayShottingGame)]
    [InlineData("upside-down", GameMode.StoryModeNoteUp)]
    public void AGoalLeadsToItsModeOnceThatIsOpen(string goal, GameMode mode)
    {
        Touch(goal);
        // While the mode is locked, the player stays on the list and sees a message.
        Assert.Equal("achievements", ModeSelectController.ins!.currentSubScreen);
        Assert.True(Scenes.Find<SomethingWentWrong>()!.Object.ActiveInScene);

        // Opening every week of story mode is what unlocks the three modes.
        foreach (var week in LevelController.ins.weeksInfo)
            LevelController.ins.UnlockWeek(week.week, GameMode.StoryMode);
        Touch(goal);
        Scene.WaitFor(() => Scenes.ActiveName == ModeInfo.Of(mode).SelectScene);
    }

    [Fact]
    public void GoalsOfTheStallLeadToTheStall()
    {
        Touch("gourmet");
        Scene.WaitFor(static () => Scenes.ActiveName.StartsWith("GameFood", StringComparison.Ordinal));
    }

    [Fact]
    public void WhoComesBackFromAGoalFindsItAgain()
    {
        // One story play with rising notes completes the goal of a first song and counts 1 of 3
        // for the other.
        Finish(Won(GameMode.StoryModeNoteUp));
        Touch("steady-hands");
        Assert.Equal((true, false), (Row("first-song").done.IsActive, Row("first-song").locked.IsActive));
        Assert.Equal((false, "1 / 3"), (Row("upside-down").done.IsActive, Row("upside-down").txtProgressDetail.Written));
        var list = Scenes.Root.Find<AchievementListController>()!.achievementContainer.FindAbove<ScrollView>()!;
        ModeSelectController.ins!.OpenSubScreen("achievements");
        Scene.Run(1);
        // Scrolls to the very end and remembers that position.
        float last = list.Position = list.Last;

        ModeSelectController.ins.OpenSubScreen("FreePlay");
        Scene.Run(1);
        ModeSelectController.ins.OpenSubScreen("achievements");
        Scene.Run(1);

        // If the list were too short to scroll, last would be 0 and the comparison would prove
        // nothing, hence the first value.
        Assert.Equal((true, last), (last > 0, list.Position));
    }

    /// <summary>
    /// Opens the list of goals in the menu and taps the given one. The second of waiting lets the
    /// rows appear before Row looks for them.
    /// </summary>
    private void Touch(string goal)
    {
        Scene.Enter(SceneController.SCENE_MODE_SELECT);
        ModeSelectController.ins!.OpenSubScreen(nameof(ModeSelectScreen.StoryModeNoteUp));   // it has a chosen week of its own
        ModeSelectController.ins.OpenSubScreen("achievements");
        Scene.Run(1);
        Row(goal).OnClick();
        Scene.Step();
    }

    /// <summary>
    /// Rows are recognised by their written title, so the list must have been opened before. If no
    /// row matches, the result is null despite the annotation.
    /// </summary>
    private static AchievementItemController Row(string goal)
    {
        var rows = new List<AchievementItemController>();
        Scenes.Root.GetAllBelow(rows);
        return rows.Find(r => r.txtTitle.Written == All.Find(a => a.Id == goal)!.Title)!;
    }

    /// <summary>
    /// Yields plays lazily, in the order in which they are pushed. Together they must cover each
    /// goal's condition, so a new goal may need a play added here.
    /// </summary>
    private static IEnumerable<IGameActivity> Evenings()
    {
        yield return new GameResultActivity(Won());
        var friday = Won();
        // A Friday at 20:00, for the goal that asks for that evening.
        friday.Date = new(2027, 1, 1, 20, 0, 0);
        yield return new FinishedSongActivity(friday);
        for (int i = 1; i <= 2; i++)
        {
            // Two plays that use few lanes: one presses lane 0 alone, the other lanes 0 and 1.
            var few = Won();
            for (int lane = 0; lane < i; lane++)
                few.AddPressedLane(lane);
            yield return new FinishedSongActivity(few);
        }

        for (int i = 0; i < 50; i++)
            yield return new ActionEventActivity(new() { eventId = "snack-eaten" });
        // Each song is played as if it closed its week, without a miss, which serves the goals of
        // all story weeks.
        foreach (var song in LevelController.ins.allSongs)
        {
            var story = Won(GameMode.StoryMode, song: song.id, misses: 0);
            story.IsClearWeek = true;
            yield return new FinishedSongActivity(story);
        }

        // Twenty rounds over every difficulty and mode, alternating between two songs, so each
        // song has ten rounds for the goals that count.
        for (int i = 0; i < 20; i++)
            foreach (var difficulty in Enum.GetValues<GameDifficultMode>())
                foreach (var mode in Enum.GetValues<GameMode>())
                    yield return new FinishedSongActivity(Won(mode, difficulty, i % 2 == 0 ? "bell-cat" : "patchwork-dragon", 0, 100, 70_000));
    }
}
