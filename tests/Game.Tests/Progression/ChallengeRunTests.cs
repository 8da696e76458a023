/*
 * Follows a song that is played as a challenge up to its result: what a pass pays, when a
 * challenge breaks, and which of several ends counts. The constructor makes a challenge with a
 * single achievement; a test gives it filters first and then calls Start, which marks the
 * achievement as the one being played. The game and the tests share DataTransaction.Instance,
 * where the outcome and the coin bonus are read after the end.
 */
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using Xunit;

namespace LanternBeat.Progression;

public class ChallengeRunTests : FreshStores
{
    private readonly ChallengeAchievement achievement = new() { id = "a", rewards = [new("", RewardType.GET_COIN, 70)] };
    private readonly GeneralChallenge challenge;

    public ChallengeRunTests() => challenge = new() { id = "c", challengeAchievements = [achievement] };

    private static DataTransaction Result => DataTransaction.Instance;

    /// <summary>
    /// The bonus is what the song itself pays, by mode and difficulty. The 70 coins of the
    /// achievement come on top, so an easy free play brings 75.
    /// </summary>
    [Theory]
    [InlineData(GameMode.FreePlay, 5)]
    [InlineData(GameMode.FreePlayNoteUp, 5)]
    [InlineData(GameMode.PlinkrowFreePlay, 10)]
    [InlineData(GameMode.FreePlayShottingGame, 5)]
    [InlineData(GameMode.FreePlay, 15, GameDifficultMode.hard)]
    [InlineData(GameMode.FreePlay, 20, GameDifficultMode.hell)]
    public void APassPaysAndBringsItsRewardsOnce(GameMode mode, int bonus, GameDifficultMode difficulty = GameDifficultMode.easy)
    {
        // A single miss still passes here, while the same miss breaks a challenge with totalMiss
        // 1: the number is the first that is too many.
        achievement.filters = [new MissFilter { totalMiss = 2 }];
        var play = Start(mode, difficulty: difficulty);
        achievement.MarkGotOverByAds("c");   // a challenge that was skipped by watching an ad can still be won
        // Read after the skip by ad, so that the difference below holds just what the win brings.
        int coins = PlayerProgressStore.GetCoin();

        play.Controller.MissNote(0, 0, "");
        play.Controller.EndSong();
        play.Scene.Run(0.1f);

        Assert.Equal((PlayOutcome.WIN, bonus), (Result.gameResult, Result.coinBonus));
        Assert.Equal(coins + bonus + 70, PlayerProgressStore.GetCoin());
        Assert.True(challenge.IsGotOver && !achievement.IsGotOverByAds("c"));

        play.Controller.missCount = 1;
        // Judging the same finished song again still says passed, but must not pay a second time.
        Assert.True(challenge.Check(Result.onFinishedSongActivity!));
        Assert.Equal(coins + bonus + 70, PlayerProgressStore.GetCoin());
    }

    [Fact]
    public void WhatCantBePassedAnyMoreEndsAtOnceAndOnlyOnce()
    {
        // The second filter holds as long as there are no cools, so either of the two can break
        // the challenge.
        achievement.filters = [new MissFilter { totalMiss = 1 }, new CoolFilter { cool = 0, compareModes = ComparisonKind.EQUALS }];
        // Nine misses would break the challenge, but this record belongs to no song being played.
        // It is pushed before the start and again during the song, and must neither end the play
        // nor pass the achievement.
        var foreign = new PlayResultRecord { MissCount = 9 };
        GameActivityCenter.Instance.PushActivity(new ChallengeActivity(challenge, foreign));
        var play = Start();
        GameActivityCenter.Instance.PushActivity(new ChallengeActivity(challenge, foreign));
        GameActivityCenter.Instance.PushActivity(new ChallengeFinishedActivity(foreign));
        GameActivityCenter.Instance.PushActivity(new FinishedSongActivity(new()));
        play.Scene.Run(0.1f);
        Assert.True(play.Controller.isPlaying() && !achievement.IsGotOver("c"));

        play.Controller.coolCount++;
        // Several reasons to end now meet: a cool, a miss and the loss of all health, followed by
        // a direct call of gameOver. The broken challenge must remain the result.
        play.Controller.MissNote(0, 999, "");   // and without health
        play.Scene.Run(0.1f);
        play.Controller.gameOver();

        Assert.Equal((PlayOutcome.CHALLENGE_BROKEN, 0), (Result.gameResult, Result.coinBonus));
        Assert.False(achievement.IsGotOver("c"));
    }

    /// <summary>The last note breaks the challenge just when the song is over: it has been finished, but not passed.</summary>
    [Fact]
    public void TheFirstEndCounts()
    {
        achievement.filters = [new MissFilter { totalMiss = 1 }];
        var play = Start();
        // Health is taken away directly and not by a miss, so the challenge can still go on after
        // the revival.
        play.Controller.healthBar.Decrease(999);
        play.Until(() => play.Controller.gameUI.gGameOver!.Object.IsActive, 10);
        play.Controller.gameUI.OnRevivalAdRewarded();   // whoever is revived goes on
        play.Until(play.Controller.isPlaying, 10);

        play.Controller.MissNote(0, 0, "");
        // Just one step lies between the miss and the end of the song. The end comes first and
        // gives WIN, but the miss still costs the bonus and the pass.
        play.Scene.Step();
        play.Controller.EndSong();
        play.Scene.Run(0.1f);

        Assert.Equal((PlayOutcome.WIN, 0), (Result.gameResult, Result.coinBonus));
        Assert.False(challenge.IsGotOver);
    }

    [Fact]
    public void FollowingItCostsNothingWhileNothingHappens()
    {
        achievement.filters = [new MissFilter { totalMiss = 99 }, new AccuracyFilter { accuracy = 10 }];
        var play = Start(chart: TestPlay.Notes((0, 1, 0), (1, 40, 0)));
        play.Scene.Run(12);
        var text = Scenes.Find<ChallengeGameLiveUpdate>()!.txtChallengeGameInformation;
        // Shows that the display has taken in the first miss, so the measurement below isn't made
        // on a text that follows nothing.
        Assert.Contains("1 so far", text.content, StringComparison.Ordinal);

        int wasteful = 0;
        for (int i = 0; i < 300; i++)
        {
            long bytes = GC.GetAllocatedBytesForCurrentThread();
            play.Scene.Step(play.Frame);
            // Counts the steps that allocate anything, not the bytes. A text built anew in every
            // frame would give 300, while 2 are tolerated.
            wasteful += GC.GetAllocatedBytesForCurrentThread() > bytes ? 1 : 0;
        }

        Assert.InRange(wasteful, 0, 2);
    }

    /// <summary>A play as the road starts it.</summary>
    private TestPlay Start(GameMode mode = GameMode.FreePlay, Action<LevelData>? chart = null, GameDifficultMode difficulty = GameDifficultMode.easy) =>
        new(new PlaySetup("first-lantern") { Mode = GameMode.Challenge, ChallengeMode = mode, Difficulty = difficulty }, chart: chart, before: () => challenge.SetPlaying(achievement));
}
