/*
 * Checks everything that depends on the calendar or opens by itself in the menu: the daily
 * lanterns, the weekly events with their rewards, and the queue that lets popups open one after
 * another. Today sets the clock, Start plays a fresh launch on a given day, and stepping the scene
 * lets open screens notice that time has moved on. Progress and event state live in
 * PlayerProgressStore and LevelController.ins, so they outlast a change of scene or a restart of
 * the calendar. Many tests repeat a claim or a visit to show that it pays only once.
 */
using System.Globalization;
using System.Net;
using System.Net.Sockets;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Progression;

public sealed class LanternTests : Player
{
    private static int Days => PlayerProgressStore.GetLoginDay("lanterns");

    /// <summary>
    /// One minute across midnight makes a second day, while almost 24 hours within one date do not.
    /// </summary>
    [Theory]
    [InlineData("2026-12-30 23:59", "2026-12-31 00:00", 2)]
    [InlineData("2026-12-30 00:00", "2026-12-30 23:59", 1)]
    [InlineData("2026-12-30 12:00", "2027-01-15 12:00", 2)]   // days that were left out don't count
    [InlineData("2026-12-30 12:00", "2026-12-12 12:00", 1)]   // a clock set back
    public void EveryDayCountsOnce(string first, string second, int days)
    {
        // The day stored by the first start is read back under another culture, so it must not be
        // written in the format of the player's language.
        CultureInfo.CurrentCulture = new("en-US");
        Start(first);
        CultureInfo.CurrentCulture = new("de-DE");   // writes days before months
        Start(second);

        Assert.Equal(days, Days);
    }

    [Fact]
    public void AMenuThatIsLeftOpenOverNightShowsTheNextDay()
    {
        // Marks the calendar as already shown, as the menu itself is under test.
        PlayerProgressStore.IsLoginBonusShown = true;
        Today("2026-12-30 23:30");
        Scene.Enter(SceneController.SCENE_MODE_SELECT);
        // The event runs until Monday, 4 January, 00:00. That is 3 d 12 h 30 min away, and the
        // minutes are left out while days remain.
        Today("2026-12-31 11:30");
        Scene.Step();

        var card = Scenes.Root.Find<LocalAdsBannerItemController>()!;
        Assert.Equal((2, "Event ends in 3 d 12 h"), (Days, card.descriptionTxt!.Written));

        Today("2027-01-03 12:20");
        Scene.Step();
        // Now 11 h 30 min 30 s remain, and the seconds are cut off. The text must also change
        // within the same hour, since the step before was at 12:20.
        Today("2027-01-03 12:29:30");
        Scene.Step();
        Assert.Equal("Event ends in 11 h 30 min", card.descriptionTxt.Written);

        card.btnNext!.onClick.Invoke();
        // Rewriting the remaining time an hour later must not turn the card back to its first
        // page.
        Today("2027-01-03 13:30");
        Scene.Step();
        Assert.Equal("Night Shift", card.content.Written);   // what the player has leafed to
    }

    [Fact]
    public void AnOpenCalendarHasTheNextLanternAndTheNextFilmsAtMidnight()
    {
        var popup = Start("2026-12-31 23:59");
        popup.Claim();
        // Two films a day are allowed, so the loop below uses up the whole day.
        GameConfig.NUM_TIME_GET_MORE_COIN_BY_ADS_PER_DAY = 2;
        int coins = PlayerProgressStore.GetCoin();
        var film = popup.Object.Find<PlayerInfo>()!.getMoreCoinButton.Object;
        // Each film pays 10 coins, which arrive some frames after the confirmation, so the loop
        // waits for the balance.
        for (int seen = 1; seen <= 2; seen++)
        {
            Assert.True(film.IsActive);
            film.Need<Button>().Click();
            CommonPopup.ins.OnClickButton1();
            Scene.WaitFor(() => PlayerProgressStore.GetCoin() == coins + 10 * seen);
        }

        Assert.Equal((false, false), (popup.btnClaim.IsActive, film.IsActive));

        // The popup is never closed; a single frame after midnight must bring both buttons back.
        Today("2027-01-01 00:00");
        Scene.Step();
        Assert.Equal((true, true), (popup.btnClaim.IsActive, film.IsActive));
    }

    [Fact]
    public void RewardsRepeatAndNumbersGoOn()
    {
        int coins = PlayerProgressStore.GetCoin();
        // Fourteen days, two full rounds of the seven rewards.
        for (var day = new DateTime(2026, 1, 1); day < new DateTime(2026, 1, 15); day = day.AddDays(1))
        {
            var popup = Start(day.ToString(CultureInfo.InvariantCulture));
            int number = Days;
            var open = popup.items.Find(i => i.Day!.IsClaimable)!;
            // The day number goes on while the reward starts over: day 7 gives (7 - 1) % 7 + 1 =
            // 7, and day 8 gives 1.
            Assert.Equal((number, (number - 1) % 7 + 1), (open.Day!.Number, open.Day.Master.day));
            Assert.Equal(($"Day {number}", open.today), (popup.loginDayTxt.Written, open.iconDay.picture));
            popup.Claim();
            // A second claim on the same day must pay nothing, which the totals at the end prove.
            popup.Claim();
            Assert.True(popup.btnDone.IsActive);   // the large button leads on
        }

        // Each round pays 30 + 60 + 150 = 240 coins and 150 tokens.
        Assert.Equal(coins + 2 * (30 + 60 + 150), PlayerProgressStore.GetCoin());
        Assert.Equal(2 * 150, PlayerProgressStore.GetGachaItemCount("wheel-token"));
    }

    /// <summary>There is a lantern to claim, enough for a draw, and something that was won. Their popups must open one after another.</summary>
    [Fact]
    public void WhatOpensByItselfWaitsForItsTurn()
    {
        PlayerProgressStore.SetGachaItemCount("wheel-token", 50);
        Finish(Won());
        Scene.Add("Progression/DrawButton");
        Scene.Add("Progression/Lanterns");
        var opened = new List<string>();
        var result = Scene.Add<Music>();
        // Any component can hold the queue. While it does, nothing opens, even after ten seconds.
        OpeningQueue.Instance.Hold(result);
        Scene.Run(10);
        Assert.False(RewardSystem.ins.GetRewardReceivedPopup().IsShown);
        OpeningQueue.Instance.Release(result);
        var name = Scene.Add("Tools/PlayerNamePopup");
        name.SetActive(true);
        Scene.Run(5);
        Assert.False(RewardSystem.ins.GetRewardReceivedPopup().IsShown);   // while the player types
        name.SetActive(false);
        for (int i = 0; i < 20; i++)
        {
            Scene.Run(1);
            // Lists the popups that are visible at this moment. Two at once would be joined with a
            // plus sign and fail the comparison at the end.
            string open = string.Join('+', new Component?[]
            {
                RewardSystem.ins.GetRewardReceivedPopup().IsShown ? RewardSystem.ins.GetRewardReceivedPopup() : null,
                Scenes.Root.Find<LoginBonusPopup>(), Scenes.Root.Find<GachaPopup>(),
            }.Where(c => c?.Object.ActiveInScene == true).Select(c => c!.GetType().Name));
            if (open.Length > 0)
                opened.Add(open);
            // Closes whatever is open, so that the next in the queue gets its turn in the
            // following round.
            RewardSystem.ins.GetRewardReceivedPopup().Hide();
            Scenes.Root.Find<LoginBonusPopup>()?.Hide();
            Scenes.Root.Find<GachaPopup>()?.Close();
        }

        Assert.Equal(["RewardReceivedPopup", "LoginBonusPopup", "GachaPopup"], opened);
    }

    /// <summary>Every popup knows its scene, with all pictures.</summary>
    [Fact]
    public void WhatWasOpenInAMenuDoesNotStayInMemoryDuringAPlay()
    {
        // One popup holds the queue and never releases it, the other is still waiting in it with a
        // callback that refers to it. Both are destroyed without signing off, so the queue has to
        // let go of them itself.
        WeakReference[] left = [Open(static popup => OpeningQueue.Instance.Hold(popup)), Open(static popup => OpeningQueue.Instance.Add(popup, Opening.Rating, () => popup.Object))];
        // Gives the queue a frame to drop destroyed popups before the collection.
        Scene.Step();
        GC.Collect();

        Assert.DoesNotContain(left, static popup => popup.IsAlive);

        // The popup is a local of this function, so that no strong reference remains in the test
        // when the collector runs.
        WeakReference Open(Action<Component> open)
        {
            var popup = Scene.Add<Canvas>();
            open(popup);
            Scene.Run(1);
            popup.Object.DestroyNow();
            return new(popup);
        }
    }

    /// <summary>The server could have newer prizes, but players must not have to wait for it.</summary>
    [Fact]
    public void AServerThatKeepsSilentHoldsNobodyUp()
    {
        // Port 0 lets the system pick a free port. The listener accepts connections but never
        // answers, so a request hangs instead of failing at once.
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        GameConfig.CHARACTER_CLOUD_URL = $"http://{server.LocalEndpoint}/characters";
        PlayerProgressStore.IsLoginBonusShown = false;
        Scene.Add("Progression/Lanterns");
        Scene.Run(2);
        // After two seconds the game is still waiting; after seven it has given up and opened the
        // calendar.
        Assert.True(SceneLoading.IsShown);
        Scene.Run(5);

        Assert.Equal((false, true), (SceneLoading.IsShown, Scenes.Root.Find<LoginBonusPopup>()?.Object.ActiveInScene));
    }

    [Fact]
    public void TheBackKeyClosesWhatLiesOnTop()
    {
        PlayerProgressStore.SetGachaItemCount("wheel-token", 50);
        Scene.Enter(SceneController.SCENE_MODE_SELECT);
        Scene.WaitFor(() => IsOpen<LoginBonusPopup>());
        Scene.Strike(Key.Escape);
        Scene.Run(0.3f);
        Assert.False(IsOpen<LoginBonusPopup>());
        // The draw popup follows once the calendar is closed, so the first Escape must have closed
        // just the one on top.
        Scene.WaitFor(() => IsOpen<GachaPopup>());
        Scene.Strike(Key.Escape);
        Scene.Run(2);

        // The second Escape closes the draw popup without also leaving the menu.
        Assert.Equal((SceneController.SCENE_MODE_SELECT, false), (Scenes.ActiveName, IsOpen<GachaPopup>()));

        // A popup that doesn't exist and one that is inactive both count as closed.
        static bool IsOpen<T>() where T : Component => Scenes.Root.Find<T>()?.Object.ActiveInScene == true;
    }

    /// <summary>
    /// The id ends with the Monday that began the week. 27 December 2026 is a Sunday and still
    /// belongs to the 21st.
    /// </summary>
    [Theory]
    [InlineData("2026-12-27 23:59", "paper-boat-2026-12-21")]
    [InlineData("2026-12-28 00:00", "paper-boat-2026-12-28")]
    [InlineData("2027-01-03 12:00", "paper-boat-2026-12-28")]
    public void TheEventBeginsAnewEveryMonday(string now, string expected)
    {
        // This culture would write 2026 as 2569, so the id must be made independently of it.
        CultureInfo.CurrentCulture = new("th-TH");   // counts other years
        Today(now);
        var catalogue = LevelController.ins;
        catalogue.eventService.SelectEvent("paper-boat");
        catalogue.EnterEventMode();
        Assert.Equal(expected, catalogue.eventId);

        // The reward comes once a week. A player who plays past midnight on Sunday still finishes the old week.
        var night = catalogue.eventService.SelectedEvent!.eventWeeksData[0];
        int coins = PlayerProgressStore.GetCoin();
        // Also a Monday. Entering again without quitting keeps the old id, and the reward of 40
        // coins comes once for two calls.
        Today("2027-02-01 00:10");
        catalogue.EnterEventMode();
        EventController.HandleReceiveReward(catalogue.eventId, night);
        EventController.HandleReceiveReward(catalogue.eventId, night);
        Assert.Equal((expected, coins + 40), (catalogue.eventId, PlayerProgressStore.GetCoin()));

        // Only after quitting does entering pick the current week.
        catalogue.QuitEventMode();
        catalogue.EnterEventMode();
        Assert.Equal("paper-boat-2027-02-01", catalogue.eventId);
    }

    [Fact]
    public void WhatWasLeftUnclaimedWaitsUntilThePlayerComesBack()
    {
        // A Sunday, the last day of that week's event.
        Today("2026-12-27");
        var catalogue = LevelController.ins;
        catalogue.eventService.SelectEvent("paper-boat");
        catalogue.EnterEventMode();
        catalogue.StartGame(GameMode.EventMode, "", false);
        // Plays the whole night, one score per song, until no next song is left. The reward is not
        // claimed before the player quits.
        do
        {
            catalogue.AddScore(100, skipStore: false);
            catalogue.EndWeek();
        }
        while (catalogue.NextSong() is not null);
        catalogue.QuitEventMode();

        Today("2027-01-11");
        int coins = PlayerProgressStore.GetCoin();
        // The first visit pays the 40 coins of the old week, the second must add nothing. The new
        // week starts at its first night.
        for (int visit = 0; visit < 2; visit++)
        {
            Scene.Enter(SceneController.SCENE_EVENT_REGULAR);
            Assert.Equal((coins + 40, 0), (PlayerProgressStore.GetCoin(), catalogue.currentWeek));
        }
    }

    [Fact]
    public void AnEventThatHasEndedGivesWayToTheNextOne()
    {
        var levels = LevelController.ins;
        // Both invented events borrow this real night, so their songs exist. The first ends at the
        // very moment the second begins.
        var week = SongCatalogue.Current.RunningEvents[0].eventWeeksData[0];
        levels.PrepareListSong(new SongData
        {
            listSong = SongCatalogue.Current.Data.listSong,
            eventDataMasters =
            [
                new() { eventId = "old-year", endTime = "2027-01-01", eventWeeksData = [week] },
                new() { eventId = "new-year", startTime = "2027-01-01", eventWeeksData = [week] },
            ],
        });
        Today("2026-12-31 23:50");
        Scene.Enter(SceneController.SCENE_EVENT_REGULAR);
        Today("2027-01-01 00:10");
        // Event mode is still on, so the player keeps the event that was chosen, although it ended
        // ten minutes ago.
        Scene.Enter(SceneController.SCENE_EVENT_REGULAR);
        Assert.Equal("old-year", levels.eventId);   // the player comes back from a song

        levels.QuitEventMode();
        Scene.Enter(SceneController.SCENE_EVENT_REGULAR);
        Assert.Equal("new-year", levels.eventId);
    }

    [Fact]
    public void AnEventThatIsPlayedAgainKeepsItsTicks()
    {
        Today("2026-12-30");
        var catalogue = LevelController.ins;
        catalogue.eventService.SelectEvent("paper-boat");
        catalogue.EnterEventMode();
        catalogue.eventService.SelectedEvent!.eventWeeksData.ForEach(week => EventController.HandleReceiveReward(catalogue.eventId, week));
        // As if the event were begun again with one night finished; the ticks must follow the
        // rewards already received and not this count.
        LevelController.SetCurrentWeekUnlock(1);
        Scene.Enter(SceneController.SCENE_EVENT_REGULAR);

        var nights = new List<WeekEventRegularItemUI>();
        Scenes.Root.GetAllBelow(nights);
        Assert.Equal([true, true, true, true], nights.Select(n => n.gFinished.IsActive));
    }

    [Fact]
    public void TheRewardsOfAFinishedNightWaitToBeClaimed()
    {
        Today("2026-12-30");
        LevelController.ins.eventService.SelectEvent("paper-boat");
        LevelController.ins.EnterEventMode();
        // One finished night leaves exactly the first reward waiting, and it can be claimed.
        LevelController.SetCurrentWeekUnlock(1);
        Scene.Enter(SceneController.SCENE_EVENT_REGULAR);
        var rewards = new List<WeekEventRewardRegularItemUI>();
        Scenes.Root.GetAllBelow(rewards);
        Assert.Equal([true, false, false, false], rewards.Select(static r => r.claim.Enabled && r.gWaiting.IsActive));

        int coins = PlayerProgressStore.GetCoin();
        rewards[0].claim.Click();
        // The second click must pay nothing, so the balance grows by 40 once.
        rewards[0].claim.Click();
        Assert.Equal((coins + 40, false), (PlayerProgressStore.GetCoin(), rewards[0].gWaiting.IsActive));
    }

    /// <summary>Who has seen all nights begins again.</summary>
    [Theory]
    [InlineData(0, "paper-boat_slow-boat", GameDifficultMode.easy)]
    [InlineData(3, "paper-boat_stone-lion", GameDifficultMode.hell)]
    [InlineData(4, "paper-boat_slow-boat", GameDifficultMode.easy)]
    public void AnEventGoesOnWithItsNextNight(int finished, string song, GameDifficultMode difficulty)
    {
        var levels = LevelController.ins;
        levels.eventService.SelectEvent("paper-boat");
        levels.EnterEventMode();
        LevelController.SetCurrentWeekUnlock(finished);
        // With all rewards received, the next night depends on the count of finished ones alone: 0
        // leads to the first, 3 to the fourth, and 4 of 4 back to the first.
        levels.eventService.SelectedEvent!.eventWeeksData.ForEach(night => EventController.HandleReceiveReward(levels.eventId, night));
        Scene.Enter(SceneController.SCENE_EVENT_REGULAR);

        Scenes.Find<EventController>()!.OnClickNext();

        Scene.WaitFor(static () => GameController.THIS is not null);
        Assert.Equal((GameMode.EventMode, song, difficulty), (PlaySetup.Current.Mode, levels.GetCurrentSong().id, PlaySetup.Current.Difficulty));
    }

    /// <summary>The program starts, and the player comes to the menu.</summary>
    private LoginBonusPopup Start(string day)
    {
        Today(day);
        PlayerProgressStore.IsLoginBonusShown = false;
        // Removes the calendar of an earlier start, so that the new one begins from saved
        // progress.
        Scenes.Root.DestroyChildren();
        var calendar = Scene.Add("Progression/Lanterns");
        // Rewards still being announced would keep the calendar waiting, so their popups are
        // closed frame by frame until none is left.
        for (; RewardSystem.ins.IsAnnouncing; Scene.Step())
            RewardSystem.ins.GetRewardReceivedPopup().Hide();
        Scene.Run(1);
        return calendar.Find<LoginBonusPopup>()!;
    }
}
