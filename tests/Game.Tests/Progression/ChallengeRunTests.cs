using LanternBeat.Core;
using LanternBeat.Gameplay;
using Xunit;

namespace LanternBeat.Progression;

public class ChallengeRunTests : FreshStores
{
    private static readonly RewardData Coins = new("", RewardType.GET_COIN, 70);

    private static DataTransaction Result => DataTransaction.Instance;

    [Theory]
    [InlineData(GameMode.FreePlay, 5)]
    [InlineData(GameMode.FreePlayNoteUp, 5)]
    [InlineData(GameMode.PlinkrowFreePlay, 10)]
    public void APassPaysAndBringsItsRewardsOnce(GameMode mode, int bonus)
    {
        var achievement = new ChallengeAchievement { id = "a", rewards = [Coins], filters = [new MissFilter { totalMiss = 2 }] };
        var challenge = new GeneralChallenge { id = "c", challengeAchievements = [achievement] };
        var play = Start(challenge, achievement, mode);
        achievement.MarkGotOverByAds("c");   // what a film has opened can still be earned
        int coins = PlayerProgressStore.GetCoin();

        play.Controller.MissNote(0, 0, "");
        play.Controller.EndSong();
        play.Scene.Run(0.1f);

        Assert.Equal((PlayOutcome.WIN, bonus), (Result.gameResult, Result.coinBonus));
        Assert.Equal(coins + bonus + 70, PlayerProgressStore.GetCoin());
        Assert.True(challenge.IsGotOver && !achievement.IsGotOverByAds("c"));

        play.Controller.missCount = 1;
        Assert.True(challenge.Check(Result.onFinishedSongActivity!));
        Assert.Equal(coins + bonus + 70, PlayerProgressStore.GetCoin());
    }

    [Fact]
    public void WhatCantBePassedAnyMoreEndsAtOnceAndOnlyOnce()
    {
        var achievement = new ChallengeAchievement { id = "a", filters = [new MissFilter { totalMiss = 1 }, new CoolFilter { cool = 0, compareModes = ComparisonKind.EQUALS }] };
        var challenge = new GeneralChallenge { id = "c", challengeAchievements = [achievement] };
        challenge.SetPlaying(achievement);
        var foreign = new PlayResultRecord { MissCount = 9 };
        GameActivityCenter.Instance.PushActivity(new ChallengeActivity(challenge, foreign));
        var play = Start(challenge, achievement);
        GameActivityCenter.Instance.PushActivity(new ChallengeActivity(challenge, foreign));
        GameActivityCenter.Instance.PushActivity(new ChallengeFinishedActivity(foreign));
        GameActivityCenter.Instance.PushActivity(new FinishedSongActivity(new()));
        play.Scene.Run(0.1f);
        Assert.True(play.Controller.isPlaying() && !achievement.IsGotOver("c"));

        play.Controller.coolCount++;
        play.Controller.MissNote(0, 999, "");   // and without health
        play.Scene.Run(0.1f);
        play.Controller.gameOver();

        Assert.Equal((PlayOutcome.CHALLENGE_BROKEN, 0), (Result.gameResult, Result.coinBonus));
        Assert.Same(play.Controller.resultRecord, Result.onBrokeChallengeContext?.Record);
        Assert.False(achievement.IsGotOver("c"));
    }

    /// <summary>A play on easy, as the road starts it.</summary>
    private static TestPlay Start(BaseChallenge challenge, ChallengeAchievement achievement, GameMode mode = GameMode.FreePlay)
    {
        challenge.SetPlaying(achievement);
        return new(new PlaySetup("first-lantern") { Mode = GameMode.Challenge, ChallengeMode = mode, Difficulty = GameDifficultMode.easy });
    }
}
