/*
 * Checks what the result scene pays, stores and shows, and where its buttons lead. Most tests go
 * through Open, which starts the services, fills the shared DataTransaction with a sample play,
 * lets a callback adjust it and then enters the scene. A few finish a real TestPlay instead.
 * Afterwards a test finds the parts of the scene, presses keys or buttons, and lets time pass with
 * Run, Step or WaitFor, because numbers, popups and scene changes take several frames. Progress,
 * configuration and the current play are static, so some tests put back what they change.
 */
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Progression;

public sealed class ResultTests : FreshStores
{
    private static GameResultSceneController Flow => GameResultSceneController.ins;

    private static DataTransaction Played => DataTransaction.Instance;

    /// <summary>The scene has sample data. Otherwise its coins could be collected by watching an ad.</summary>
    [Fact]
    public void WithoutAPlayThereIsNoResultToEarnFrom()
    {
        // Open isn't used here, since it would fill in the sample play whose absence is tested.
        var scene = new TestScene(Assets.Folder);
        Startup.CreateServices();
        scene.Enter(SceneController.SCENE_GAME_RESULT);
        scene.WaitFor(() => Scenes.ActiveName == SceneController.SCENE_HOME);

        Assert.Equal(0, Played.coinBonus);
    }

    /// <summary>The player may close the window at any moment after the last note.</summary>
    [Fact]
    public void TheLastSongOfAWeekStoresAllBeforeAnythingIsShownAndOnlyOnce()
    {
        _ = new TestScene(Assets.Folder);
        string last = Resources.Load<SongData>("SongData")!.listSong.Last(static s => s.weekId == "canal-bridge").id;
        // The chart has just two notes, so a perfectCount of 2 below means that all of it has been
        // played.
        var play = new TestPlay(new PlaySetup(last) { Mode = GameMode.StoryMode }, chart: TestPlay.Notes((0, 2, 0), (1, 3, 0)));
        // Both are read before the play, because its end pays coins and the way on changes the
        // current song.
        int coins = PlayerProgressStore.GetCoin(), number = LevelController.ins.currentSongId;
        Assert.False(LevelController.ins.IsWeekUnlocked(GameMode.StoryMode, 2));

        LevelController.ins.currentScore = 1000;   // of the songs before this one
        play.Controller.AutoPlay();
        play.Until(() => play.Controller.perfectCount == 2, 20);
        play.Controller.EndSong();

        // No frame has passed since EndSong, so the coins, the completed week and the newly opened
        // weeks must all have been stored by that call.
        var week = Played.weekEnd!;
        int earned = Played.coinBonus + week.Coins;
        Assert.Equal((coins + earned, true), (PlayerProgressStore.GetCoin(), week.Coins > 0 && Played.coinBonus > 0));
        Assert.True(LevelController.ins.IsWeekCompleted(GameMode.StoryMode, week.Week));
        Assert.All(week.Opened, w => Assert.True(LevelController.ins.IsWeekUnlocked(GameMode.StoryMode, w)));
        Assert.NotEmpty(week.Opened);

        play.Load(() => Scenes.ActiveName == SceneController.SCENE_GAME_RESULT, 1 / 60f);
        play.Scene.Run(6);
        // The store already holds both bonuses, but the display first counts up to the song's
        // alone. With 50 coins before, 100 for the song and 15 for the week it shows 150 here, and
        // 165 once the week's panel has been seen.
        Assert.Equal($"{coins + Played.coinBonus}", Counted());
        // The card shows the sum of the week so far, while the logged event further down has the
        // score of this song only.
        Assert.Equal($"{1000 + Played.matchRecorder!.Score}", Scenes.Find<ResultCard>()!.txtScore.digits.Written);
        Flow.OnBtnNextClick();
        play.Scene.Run(6);
        Assert.Equal((true, $"{coins + earned}"), (Flow.gWeekClear!.IsActive, Counted()));
        List<string> messages = [];
        var write = Log.Write;
        Log.Write = messages.Add;
        Flow.OnBtnNextClick();
        Flow.OnBtnNextClick();   // pressed twice at once
        Log.Write = write;

        // Counts the messages equal to this text. Others may be logged as well, but the event of
        // this song must come exactly once in spite of the second press.
        Assert.Single(messages, $"Event Complete:StoryMode_song_index_{number} = {Played.matchRecorder!.Score}");
        Assert.Equal("parasol", LevelController.ins.GetCurrentSong().id);
        Assert.Equal(coins + earned, PlayerProgressStore.GetCoin());
        // The song is compared again once the game has loaded, as a second press that still
        // counted could have moved on past parasol.
        play.Load(() => GameController.THIS is not null, 1 / 60f);
        Assert.Equal("parasol", LevelController.ins.GetCurrentSong().id);

        // Reads the digits on the screen, not the store, so that the two can be compared.
        static string Counted() => PlayerInfoController.Instance.Seen!.coinText.Written;
    }

    /// <summary>
    /// The last column names the active buttons in the order in which they lie in the scene. A
    /// practice that wasn't won still offers the next song, whereas a lost free play offers
    /// practice and a replay.
    /// </summary>
    [Theory]
    [InlineData(GameMode.FreePlay, true, "first-lantern", "Home ReplaySmall Next")]
    [InlineData(GameMode.FreePlay, true, "goldfish", "Home ReplaySmall UnlockByCoinAndNext")]   // what follows costs coins
    [InlineData(GameMode.FreePlay, false, "puddle-frog", "Home ReplayPractice Replay")]
    [InlineData(GameMode.StoryMode, true, "puddle-frog", "Home Next")]
    [InlineData(GameMode.StoryMode, false, "puddle-frog", "Home ReplayPractice Replay")]
    [InlineData(GameMode.PracticeFreePlay, false, "first-lantern", "Home ReplaySmall Next")]
    [InlineData(GameMode.CharacterTest, true, "first-lantern", "Home Replay")]
    public void TheWaysOnFitThePlay(GameMode mode, bool isWon, string song, string expected)
    {
        Open(new PlaySetup(song) { Mode = mode }, isWon);

        Assert.Equal(expected, Ways());
    }

    [Theory]
    [InlineData(false, "Next song")]
    [InlineData(true, "Next")]
    public void ANextSongIsOnlyPromisedWhileThereIsOne(bool isLast, string expected)
    {
        Open(new(isLast ? FindLastSong() : "first-lantern"), isWon: true);

        Assert.Equal(expected, Scenes.Find<ResultButtons>()!.txtNext.Written);
    }

    [Theory]
    [InlineData(GameMode.FreePlay, "SFC", true, "001")]
    [InlineData(GameMode.FreePlay, "GFC", true, "010")]
    [InlineData(GameMode.FreePlay, "FC", true, "100")]
    [InlineData(GameMode.CharacterTest, "SFC", false, "000")]   // nobody can fail there
    public void OnlyWhoCouldHaveFailedGetsAMedalAndABadge(GameMode mode, string rating, bool hasMedal, string badges)
    {
        var scene = Open(new PlaySetup("first-lantern") { Mode = mode }, isWon: true, () => Played.ratingFC = rating);
        scene.Run(5);

        var card = Scenes.Find<ResultCard>()!;
        // The character test hides the medal, but its rating still has to appear in the text.
        Assert.Equal((hasMedal, true), (card.medal.Object.IsActive, card.txtRanks.Written.Contains(rating, StringComparison.Ordinal)));
        // Turns the badges into digits in the order full combo, good, perfect, so that SFC reads
        // 001 and a plain FC 100. Two badges at once would show up as two ones.
        Assert.Equal(badges, string.Concat(((SceneObject[])[card.fullCombo, card.fullComboGood, card.fullComboPerfect]).Select(static b => b.IsActive ? 1 : 0)));
    }

    [Fact]
    public void EachAccuracyHasItsMedal()
    {
        Open(new("goldfish"), isWon: true);
        var medal = Scenes.Find<ResultCard>()!.medal;
        // Ordered from the lowest to the highest, so the index found below is the rank. Each lower
        // bound belongs to the better medal: 69.99 gives 1 and 70 gives 2.
        SceneObject[] medals = [medal.groupPoor, medal.groupGood, medal.groupGreat, medal.groupExcellent, medal.groupPerfect];

        // One medal object is used for all values, and they rise. FindIndex returns the first
        // active group, so a lower group left on by an earlier Show would spoil the next result.
        Assert.Equal([0, 1, 1, 2, 2, 3, 3, 4], ((float[])[49.99f, 50, 69.99f, 70, 89.99f, 90, 98.99f, 99]).Select(accuracy =>
        {
            medal.Show(accuracy, isStamped: false);
            return Array.FindIndex(medals, static m => m.IsActive);
        }));
    }

    /// <summary>The price of the song whose stage is borrowed doesn't matter, nor which song follows it.</summary>
    [Theory]
    [InlineData(GameMode.FreePlay)]
    [InlineData(GameMode.PracticeFreePlay)]
    public void MusicOfThePlayersOwnCanAlwaysBePlayedAgain(GameMode mode)
    {
        var own = new OwnMusic(Sound.Open("none"), new() { songName = "Rain" }, new("Rain", ""));
        var scene = Open(new PlaySetup("parasol") { Mode = mode, Own = own }, isWon: true);
        scene.Run(0.5f);

        // The title must be that of the player's music, not of parasol, and neither a next song
        // nor a price may be offered.
        Assert.Equal(("Home Replay", "Rain"), (Ways(), Scenes.Find<ResultCard>()!.txtSongName.Written));
        Flow.OnBtnReplayClick();
        Assert.Same(own, PlaySetup.Current.Own);
    }

    [Fact]
    public void TheResultNamesTheSongThatWasHeard()
    {
        // The stage is that of goldfish and the music that of parasol, so the name on the card has
        // to follow MusicId.
        Open(new PlaySetup("goldfish") { MusicId = "parasol" }, isWon: true, static () => Played.hasCustomSong = true).Step();
        Assert.Equal(LevelController.ins.GetSong("parasol")!.songName, Scenes.Find<ResultCard>()!.txtSongName.Written);
    }

    /// <summary>Players who still press keys at the end of the song must not choose anything by accident.</summary>
    [Fact]
    public void APressSkipsAheadButNeverPastAChoice()
    {
        var scene = Open(new("first-lantern"), isWon: true, static () => Played.matchRecorder!.Accuracy = 89.96f);   // not enough for the medal of 90 %
        scene.Run(0.3f);
        scene.Strike(Key.Enter);
        // The first press may finish the counting. This second one comes at once and must not
        // choose the next song.
        scene.Strike(Key.Enter);

        var card = Scenes.Find<ResultCard>()!;
        scene.Run(0.1f);
        // Only 0.1 seconds later all numbers are final. The accuracy keeps its two decimals, so
        // that it doesn't read as 90 % beside a lower medal.
        Assert.Equal(("123", "212", "89.96%", false), (card.txtScore.digits.Written, card.rows[1].count.Written, card.accuracy.Written, Flow.isLeaving));

        scene.Run(0.5f);
        // After the short wait the same key does count and goes on to goldfish.
        scene.Strike(Key.Enter);
        Assert.Equal(("goldfish", false), (LevelController.ins.GetCurrentSong().id, Scenes.Find<ResultShield>()!.isUp));
    }

    /// <summary>Only after a very good play, once all of it has been seen, and not again the same day.</summary>
    [Theory]
    [InlineData(5, true, "https://store.example", true)]
    [InlineData(5, false, "https://store.example", false)]
    [InlineData(50, true, "https://store.example", false)]
    [InlineData(5, true, "", false)]
    public void WhoPlaysVeryWellIsAskedForARating(int topPercent, bool isWon, string store, bool expected)
    {
        GameConfig.STORE_HOST = store;
        // Finds a seed whose first five values of Next(3) are all 0, so that a chance of one in
        // three comes true. About one seed in 243 does this, so 10,000 are plenty.
        int luck = Enumerable.Range(0, 10_000).First(static seed => new Random(seed) is var random && Enumerable.Range(0, 5).All(_ => random.Next(3) == 0));
        var scene = Open(new("goldfish"), isWon, () => Played.matchRecorder!.TopPercent = topPercent);
        // Up to 900 frames, ending early once the question appears. The cases that expect no
        // question run through all of them.
        for (int frame = 0; frame < 900 && !Flow.rating!.isShow(); frame++)
        {
            // Seeded anew before each frame, since other draws would otherwise use up the lucky
            // values before the question is decided.
            Dice.Seed(luck);
            scene.Step();
            RewardSystem.ins.GetRewardReceivedPopup().Hide();   // what the play has earned is told first
            Assert.False(Flow.rating.isShow() && Scenes.Find<ResultShield>()!.isUp);
        }

        // The time of the question is stored only when it was really shown.
        Assert.Equal((expected, expected), (Flow.rating!.isShow(), PlayerProgressStore.GetLastTimeShowRateGame() is not null));
    }

    [Fact]
    public void EscapeAlwaysLeaves()
    {
        GameConfig.IS_REWARD_ACHIEVEMENT_ENABLED = 0;   // it would close their popup first
        // One moment is early in the display, the other long after it. Escape has to work in both.
        foreach (float moment in (float[])[0.2f, 5])
        {
            var scene = Open(new PlaySetup("puddle-frog") { Mode = GameMode.StoryMode }, isWon: true);
            scene.Run(moment);
            scene.Strike(Key.Escape);
            Assert.True(Flow.isLeaving);
        }
    }

    /// <summary>Otherwise players would pay for a song that they could have elsewhere.</summary>
    [Fact]
    public void ANewerVersionOfTheNextSongIsOfferedBeforeItIsSold()
    {
        Open(new("goldfish"), isWon: true);
        PlayerProgressStore.SetCoin(1000);
        // The configuration is static, so it is kept here and put back in the finally block even
        // when an assertion fails.
        var before = (GameConfig.WEEK_ID_HAS_NEW_VERSION, GameConfig.NEW_VERSION_GAME_URL);
        (GameConfig.WEEK_ID_HAS_NEW_VERSION, GameConfig.NEW_VERSION_GAME_URL) = (LevelController.ins.GetNextSong()!.weekId, "https://store.example/");
        try
        {
            // This press leads to two questions in turn: first the newer version, whose second
            // button declines it, then the purchase, whose first button pays. Between them the
            // coins must be untouched.
            Scenes.Find<QELGameResult>()!.OnClickButtonUnlockByCoinAndNext();
            CommonPopup.ins.OnClickButton2();   // stays with this version
            Assert.Equal(1000, PlayerProgressStore.GetCoin());
            CommonPopup.ins.OnClickButton1();   // buys the song
        }
        finally
        {
            (GameConfig.WEEK_ID_HAS_NEW_VERSION, GameConfig.NEW_VERSION_GAME_URL) = before;
        }

        Assert.True(PlayerProgressStore.GetCoin() < 1000);
    }

    [Fact]
    public void TwoPressesBuyASongOnce()
    {
        Open(new("goldfish"), isWon: true);
        PlayerProgressStore.SetCoin(1000);
        var panel = Scenes.Find<QELGameResult>()!;
        // Read before the purchase, while GetNextSong still refers to the song on offer. The check
        // that the price is above 0 keeps the test from passing with a free song.
        int price = SongLock.Of(LevelController.ins.GetNextSong()!, GameMode.FreePlay).Coins;
        panel.OnClickButtonUnlockByCoinAndNext();
        panel.OnClickButtonUnlockByCoinAndNext();
        Assert.Equal(1000, PlayerProgressStore.GetCoin());   // the player only wanted to go on, so the game asks before it spends coins
        CommonPopup.ins.OnClickButton1();
        // The second press reaches a question that has already been answered, and mustn't pay
        // again.
        CommonPopup.ins.OnClickButton1();

        Assert.Equal((1000 - price, true), (PlayerProgressStore.GetCoin(), price > 0));
    }

    [Fact]
    public void ALockedSongThatIsRecommendedCostsItsPrice()
    {
        var scene = Open(new("puddle-frog"), isWon: true);
        PlayerProgressStore.SetCoin(1000);
        scene.Strike(Key.Enter);
        var offered = new List<RecommendedSong>();
        Scenes.Root.GetAllBelow(offered);
        // First throws if no song with a price is among the recommendations, so the test can't
        // pass without one.
        var locked = offered.First(static song => song.coins.IsActive);

        locked.OnClick();
        // A click on the card only opens the question. The scene is left after the answer.
        Assert.Equal((false, true), (Flow.isLeaving, CommonPopup.ins.IsShown));
        int coins = PlayerProgressStore.GetCoin();
        CommonPopup.ins.OnClickButton1();
        // What was taken from the player must equal the price written on the card.
        Assert.Equal((true, $"{coins - PlayerProgressStore.GetCoin()}"), (Flow.isLeaving, locked.txtCoins.Written));
    }

    [Fact]
    public void WhoHasLostCanPractiseTheSameSong()
    {
        var scene = Open(new("goldfish"), isWon: false);
        // Invokes the button's own event instead of a method of the scene, so that the link
        // between the two is tested too.
        Scenes.Find<ResultButtons>()!.btnReplayPractice.Need<Button>().onClick.Invoke();

        scene.WaitFor(static () => GameController.THIS is not null);
        Assert.Equal((GameMode.PracticeFreePlay, "goldfish"), (PlaySetup.Current.Mode, PlaySetup.Current.SongId));
    }

    [Theory]
    [InlineData(0, 100, true)]      // the first time
    [InlineData(100, 100, false)]
    [InlineData(0, 0, false)]
    [InlineData(100, 101, true)]
    [InlineData(100, 200, false, true)]
    public void OnlyABetterScoreIsANewBest(int before, int score, bool expected, bool isPart = false)
    {
        // An End of 20 makes the play a part of the song. Its 200 points then neither count as a
        // new best nor replace the stored 100.
        var scene = Open(new PlaySetup("puddle-frog") { End = isPart ? 20 : 0 }, isWon: true, () =>
        {
            // Done in the callback because Open starts with a new player, and the old best must be
            // there before the scene compares it with the score.
            PlayerProgressStore.TrySetHighScore(GameMode.FreePlay, "puddle-frog", before);
            LevelController.ins.currentScore = 0;
            LevelController.ins.AddScore(score, skipStore: false);
        });
        scene.Run(5);

        Assert.Equal(expected, Scenes.Find<ResultCard>()!.gNewHighScore.IsActive);
        Assert.Equal(isPart ? before : Math.Max(before, score), PlayerProgressStore.GetHighScore(GameMode.FreePlay, "puddle-frog"));
    }

    /// <summary>A reward that comes meanwhile waits for the next menu. It would lie over the drums.</summary>
    [Fact]
    public void ABoostTakenBeforeAReplayHelpsInIt()
    {
        var scene = Open(new("first-lantern"), isWon: false);
        scene.Run(4);
        // The delay makes the reward fall due after the replay has been chosen, while the boost
        // offer or the game is already on its way.
        RewardSystem.ins.HandleReceivedRewards([new RewardData { rewardType = RewardType.GET_COIN, num = 20 }], delay: 0.5f);
        // Which of the three is offered isn't fixed, so the test waits for any of them and
        // compares with the boost of the one that came.
        SceneObject?[] offers = [Flow.itemBoostUseAutoPopup, Flow.itemGhostTappingBoostUseAutoPopup, Flow.itemLuckyStarBoostUseAutoPopup];
        Flow.OnBtnReplayClick();
        scene.WaitFor(() => Array.Exists(offers, o => o!.IsActive));
        var offer = Array.Find(offers, o => o!.IsActive)!;
        offer.Need<RewardFullAutoShow>().ShowAdsReward();
        scene.WaitFor(() => GameController.THIS is not null);

        Assert.Equal(offer.Need<BoostOffer>().boost, PlaySetup.Current.Boosts);
        // The reward is still waiting to be announced, but nothing is being shown over the game.
        Assert.Equal((true, false), (RewardSystem.ins.IsAnnouncing, RewardSystem.ins.IsTelling));
    }

    [Theory]
    [InlineData(0.5f, 3)]
    [InlineData(1, 5)]
    [InlineData(0, 2)]
    public void TheLightDecidesHowMuchMoreAFilmBrings(float light, int rate)
    {
        GameConfig.LIST_COIN_BOOST_RATE_BY_ADS = [2, 3, 5];
        var scene = Open(new("puddle-frog"), isWon: true);
        scene.Run(4);
        int coins = PlayerProgressStore.GetCoin();
        var reward = Scenes.Find<CoinRewardInfo>()!;
        // The position runs from 0 to 1 across the three rates: 0 is the first, 0.5 the middle one
        // and 1 the last.
        reward.Slide(light);
        reward.OnBoostCoin();
        reward.OnBoostCoin();
        scene.WaitFor(() => reward.boosted);
        scene.Run(4);

        // The 100 coins of the play are already in the store, so the film adds only the rest: at a
        // rate of 3 that is 200 more. The second press above must add nothing.
        Assert.Equal((coins + 100 * (rate - 1), false), (PlayerProgressStore.GetCoin(), reward.boostCoinButton.IsActive));
        // Setting the plain 100 coins again mustn't undo the boost: at a rate of 3 the text still
        // reads +300.
        reward.SetInfo(100, 1);
        scene.Run(1);
        Assert.Equal($"+{100 * rate}", reward.coinText.Written);
    }

    [Fact]
    public void WithoutRatesThereIsNoOffer()
    {
        GameConfig.LIST_COIN_BOOST_RATE_BY_ADS = [];
        Open(new("puddle-frog"), isWon: true);

        Assert.False(Scenes.Find<CoinRewardInfo>()!.boostCoinButton.IsActive);
    }

    [Theory]
    [InlineData(PlayOutcome.WIN, 200, PlayOutcome.WIN, "Home Next")]
    [InlineData(PlayOutcome.WIN, 100, PlayOutcome.LOSE, "Home UnlockAndNext Replay")]   // the song was finished, but not its conditions met
    [InlineData(PlayOutcome.CHALLENGE_BROKEN, 200, PlayOutcome.CHALLENGE_BROKEN, "Home UnlockAndNext Replay")]
    public void AChallengeIsWonOnlyWithItsConditions(PlayOutcome outcome, int misses, PlayOutcome expected, string ways)
    {
        // The sample play meets a limit of 200 misses but not one of 100. In the second case the
        // callback sets WIN, and opening the scene has to turn it into LOSE.
        var achievement = new ChallengeAchievement { id = "a", filters = [new MissFilter { totalMiss = misses }] };
        var challenge = new GeneralChallenge { id = "c", challengeAchievements = [achievement], NextChallenges = [new EmptyChallenge()] };
        var scene = Open(new PlaySetup("puddle-frog") { Mode = GameMode.Challenge }, isWon: true, () =>
        {
            challenge.SetPlaying(achievement);
            Played.gameResult = outcome;
            if (outcome == PlayOutcome.WIN && misses == 200)
                achievement.MarkGotOver("c");   // as the run does
            if (outcome == PlayOutcome.CHALLENGE_BROKEN)
                LevelController.ins.currentScore = 0;   // the score is only added when a song ends
        }, "ChallengeGameResult");

        Assert.Equal((expected, ways), (Played.gameResult, Ways()));
        Assert.Contains("121", Scenes.Find<ChallengeGameResult>()!.txtResult.content, StringComparison.Ordinal);
        scene.Run(4);
        // Holds for the broken challenge as well, whose currentScore was set to 0, so the card
        // can't rely on that value alone.
        Assert.Equal("123", Scenes.Find<ResultCard>()!.txtScore.digits.Written);
    }

    [Theory]
    [InlineData(false, 40, "ONCE MORE!")]
    [InlineData(false, 85, "SO CLOSE!")]
    [InlineData(true, 100, "ONCE MORE!")]   // the conditions of a challenge weren't met
    public void OnlyWhoWasStoppedNearTheEndWasClose(bool isFinished, float sung, string words)
    {
        // Of 100 seconds, 85 count as close and 40 don't. A song sung to its end wasn't stopped at
        // all, so it gets the other words in spite of its 100 seconds.
        Open(new("puddle-frog"), isWon: false, () => (Played.matchRecorder!.IsWin, Played.matchRecorder.SungSeconds, Played.matchRecorder.SongSeconds) = (isFinished, sung, 100));

        Assert.Equal(words, Scenes.Find<ResultStage>()!.gameResultText[1].Written);
    }

    /// <summary>This happens when the song of a challenge was finished, but its conditions weren't met.</summary>
    [Fact]
    public void TokensAreToldOfWithoutCoinsAndLeadToTheDraw()
    {
        GameConfig.IS_REWARD_ACHIEVEMENT_ENABLED = 0;   // their popup would lie over the result
        var scene = Open(new("puddle-frog"), isWon: false, static () =>
        {
            PlayerProgressStore.SetGachaItemCount("wheel-token", 60);
            Played.coinBonus = 0;
            Played.listGachaItemRewards.Add(new(GachaMasterCollection.Current.OpenGachas[0].itemRequire!, 11));
        });

        var earned = Scenes.Find<CoinRewardInfo>()!;
        // The reward panel stays visible for the tokens alone, with its coin group hidden.
        Assert.Equal((true, false, "x11"), (earned.Object.ActiveInScene, earned.groupCoins.IsActive, earned.listItemRewardNum[0].Written));
        scene.Run(6);
        Assert.Null(Scenes.Find<GachaPopup>());   // it opens by itself only on a menu
        earned.buttonGacha.Need<Button>().Click();
        var draw = Scenes.Find<GachaPopup>()!;
        Assert.True(draw.Object.ActiveInScene);
        scene.Run(1);
        // Escape closes only the popup on top. The result beneath it must stay.
        scene.Strike(Key.Escape);
        Assert.Equal((false, false), (draw.Object.ActiveInScene, Flow.isLeaving));
    }

    /// <summary>A duel's result has a way to the first screen, too.</summary>
    [Fact]
    public void AResultLeadsToAnySceneBehindTheCover()
    {
        var scene = Open(new("goldfish"), isWon: true);

        GameResultSceneController.ins.LoadScene(SceneController.SCENE_HOME);

        scene.WaitFor(() => Scenes.ActiveName == SceneController.SCENE_HOME, 1 / 60f);
    }

    [Theory]
    [InlineData(false, "StoryMode")]
    [InlineData(true, "")]
    public void TheEndOfTheStoryLeadsToTheOtherModes(bool isOver, string opens)
    {
        const string Menu = SceneController.SCENE_MODE_SELECT;
        var scene = Open(new(FindLastSong()) { Mode = GameMode.StoryMode }, isWon: true, () =>
        {
            // Stands for a menu that was last left in the story. When the story is over this
            // memory has to be dropped, so that the menu opens without a sub-screen.
            Preferences.SetString(Menu + "subScene", "StoryMode");
            int week = LevelController.ins.currentWeek = LevelController.ins.weeksInfo[^1].week;
            Played.weekEnd = new(week, 100, 0, 15, [], isOver);
        });
        // The first click brings up the panel of the finished week, and the second one below
        // leaves for the menu.
        Flow.OnBtnNextClick();
        scene.Run(3);
        Assert.Equal(isOver, Scenes.Find<QELWeekClear>()!.txtInMenu.Written.Contains("Lantern Hop", StringComparison.Ordinal));
        Flow.OnBtnNextClick();

        scene.WaitFor(() => Scenes.ActiveName == Menu, 1 / 60f);
        Assert.Equal(opens, ModeSelectController.ins!.currentSubScreen);
        // The play data is static, and a week left in it would show its panel in later tests.
        Played.weekEnd = null;
    }

    /// <summary>It explains drums, which aren't there.</summary>
    [Fact]
    public void TheSparklerRangeDoesNotRecommendTheLesson()
    {
        var scene = Open(new("goldfish") { Mode = GameMode.FreePlayShottingGame }, isWon: true);
        scene.Run(6);

        var offered = new List<RecommendedSong>();
        Scenes.Root.GetAllBelow(offered);
        // The check below would also pass on an empty list, so there must be recommendations at
        // all.
        Assert.NotEmpty(offered);
        Assert.DoesNotContain(offered, static song => song.txtName.Written == "Learn to Drum");
    }

    /// <summary>The menu names that week, too.</summary>
    [Fact]
    public void WhoGoesHomeAfterAWeekSeesWhatItBroughtAndFindsTheStoryAtTheNextOne()
    {
        var scene = Open(new("goldfish") { Mode = GameMode.StoryMode }, isWon: true, static () => Played.weekEnd = new(0, 100, 300, 15, [1], false));

        // The first press shows the week's panel instead of leaving. The second follows after 0.15
        // seconds and must be ignored, so the scene is still there three seconds later.
        scene.Strike(Key.Escape);
        scene.Run(0.15f);
        scene.Strike(Key.Escape);   // pressed twice
        scene.Run(3);
        Assert.Equal((false, "+15"), (Flow.isLeaving, Scenes.Find<QELWeekClear>()!.coinRewardInfo.coinText.Written));
        Assert.Matches("100 .*300", Scenes.Find<QELWeekClear>()!.txtResult.Written);   // and the best so far
        scene.Strike(Key.Escape);

        // Week 0 was finished and opened week 1, which is now the current one.
        Assert.Equal((true, 1), (Flow.isLeaving, LevelController.ins.currentWeek));
        Played.weekEnd = null;
    }

    /// <summary>
    /// Lists the active buttons in child order without their prefix: BtnHome and BtnNext become
    /// "Home Next".
    /// </summary>
    private static string Ways() => string.Join(' ', Scenes.Find<ResultButtons>()!.Object.Children.ToArray()
        .Where(b => b.IsActive && b.Name.StartsWith("Btn", StringComparison.Ordinal)).Select(b => b.Name[3..]));

    [Fact]
    public void ASingerMadeOfFilmsStandsOnThePodiumToo()
    {
        var scene = Open(new("goldfish"), isWon: true, () => Preferences.SetString("InUseCharacter", "dot"));

        // The film loads over several frames. The pattern is false both while there is no sprite
        // and while its film is missing.
        scene.WaitFor(() => Scenes.Find<ResultStage>()!.own.Find<FilmSprite>() is { film: not null });
    }

    /// <summary>Here the player's usual companion is the opponent, so that somebody else stands between them.</summary>
    [Fact]
    public void EverybodyFromTheStageStandsOnThePodium()
    {
        var play = new TestPlay(new PlaySetup("first-lantern"));
        play.Controller.EndSong();
        play.Load(() => Scenes.ActiveName == SceneController.SCENE_GAME_RESULT, 1 / 60f);

        var podium = Scenes.Find<ResultStage>()!;
        // Only the sum is checked, since the three singers appear one after another and the places
        // they take depend on the song.
        play.Scene.WaitFor(() => podium.own.Children.Count + podium.companion.Children.Count + podium.other.Children.Count == 3);
    }

    private static string FindLastSong()
    {
        // The catalogue is read from the assets of a scene, and callers need the song's id before
        // Open has made theirs.
        _ = new TestScene(Assets.Folder);
        return Resources.Load<SongData>("SongData")!.listSong.Last(static s => s.modId.Length > 0).id;   // events come after it
    }

    /// <summary>Opens the result of a sample play with 100 coins, 212 good notes and 90 percent.</summary>
    private static TestScene Open(PlaySetup setup, bool isWon, Action? play = null, string result = "GameResult")
    {
        var scene = new TestScene(Assets.Folder);
        Startup.CreateServices();
        Preferences.Close();   // a new player
        // Needs the services from above, as they provide the level controller.
        LevelController.ins.Begin(setup);
        Played.InitDataForTestCase();
        Played.gameResult = isWon ? PlayOutcome.WIN : PlayOutcome.LOSE;
        // Runs after the sample data and the outcome are set, so that it can replace either, and
        // before the scene is entered, which reads them.
        play?.Invoke();
        scene.Enter(result);
        return scene;
    }
}
