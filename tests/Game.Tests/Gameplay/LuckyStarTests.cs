/*
 * Checks the lucky star: how it is made, moves, is taken by a tap, raises the score and is used
 * again. xUnit builds a new instance for each test, so each starts with a fresh play of three
 * taps. The stars are reached through the static LuckyItemManager.ins, which has to belong to the
 * play under test. MakeStar creates the falling stars, while the bought one comes from a session
 * flag and has a list of its own.
 */
using Engine;
using LanternBeat.Core;
using Xunit;

namespace LanternBeat.Gameplay;

public class LuckyStarTests
{
    private readonly TestPlay play = new(chart: TestPlay.Notes((1, 3, 0), (1, 5, 0), (3, 9, 0)));

    private static LuckyItemController Stars => LuckyItemManager.ins!.GetListLuckyItemsByType(LuckyItemType.LuckyStar)!;

    [Fact]
    public void OneTapHitsTheNoteAndTakesTheStarOverIt()
    {
        var controller = play.Controller;
        // The star is placed on a note, so a note has to be on the field first.
        play.Until(() => controller.noteMaker.lastCreatedNote is not null, 5);
        var star = MakeStar();
        star.Object.Position = controller.noteMaker.lastCreatedNote!.Object.Position;   // both fall at the same speed

        play.Tap(Key.F, 3);

        Assert.Equal((1, 0), (controller.combo, controller.missCount));
        Assert.Equal((false, true), (star.IsStarted, star.IsActivating));
        int score = controller.score;
        // With one star active the boost is 2, so 10 points count as 20.
        controller.AddScore(10);
        Assert.Equal(score + 20, controller.score);

        float health = controller.healthBar.currentHealth;
        play.Tap(Key.K, 4.8);   // nothing to hit there
        Assert.Equal((0, health), (controller.missCount, controller.healthBar.currentHealth));

        // Part of the star's time has already passed since second 3, so another full
        // timeActivating surely outlasts it and the boost falls back to 1.
        play.Scene.Run(Stars.itemInfo.timeActivating);
        Assert.Equal((1, false), (LuckyItemManager.ins!.GetScoreBoost(), star.Object.IsActive));
    }

    [Fact]
    public void TheBoughtStarWaitsForATouchOfItsOwn()
    {
        var controller = play.Controller;
        // The flag must be set before StartStageMedia, which puts the bought star on the field.
        // Using the star clears the flag again.
        GameSessionFlags.LuckyStar = true;
        controller.StartStageMedia();
        var star = (LuckyStarBoostItem)LuckyItemManager.ins!.GetListLuckyItemsByType(LuckyItemType.LuckyStarItemBoost)!.AllLuckyItems[0];
        play.Scene.Run(0.5f);

        play.Scene.Tap(star.Object);

        Assert.True(star.IsActivating);
        Assert.False(GameSessionFlags.LuckyStar);
        float health = controller.healthBar.currentHealth;
        // By second 4 the untouched note of second 3 has been missed and that of second 5 isn't
        // due. The miss is counted, but the active star keeps the health as it was.
        play.Until(() => play.Music.HeardTime > 4, 9);
        Assert.Equal((1, health), (controller.missCount, controller.healthBar.currentHealth));
    }

    /// <summary>With little health, every tenth mistake brings one. Four are the most in a song.</summary>
    [Fact]
    public void StarsComeToWhoIsHurt()
    {
        Stars.itemInfo.numberItemMax = 4;
        play.Until(() => play.Music.HeardTime > 0, 9);
        play.Controller.healthBar.SetPlayerHealth(9);
        Assert.Equal(0, Stars.generatedCount);
        // The losses add up to 4, so health stays between 9 and 5 and the chance stays at its
        // highest step. One star per ten mistakes would make 40, so it is the limit of 4 that
        // decides.
        for (int i = 0; i < 400; i++)
            play.Controller.DecreaseHP(0.01f, 0);

        Assert.Equal(4, Stars.generatedCount);
    }

    [Fact]
    public void AStarThatWasUsedComesBackAsNew()
    {
        var star = MakeStar();
        // The size is read before the star is used, to show that reuse undoes whatever the
        // activation did to it.
        var size = star.Object.LocalScale;
        star.Tick(100);
        star.OnActivate();
        play.Scene.Run(Stars.itemInfo.timeActivating + 0.1f);
        Assert.False(star.Object.IsActive);

        Assert.Same(star, MakeStar());

        Assert.Equal((true, false, size), (star.Object.ActiveInScene, star.IsActivating, star.Object.LocalScale));
        float y = star.Object.Position.Y;
        play.Scene.Run(0.2f);
        Assert.Equal(y - 0.2f * play.Controller.boxSpeed, star.Object.Position.Y, 0.01f);
    }

    [Fact]
    public void EachTapTakesOneStarTheLowestFirst()
    {
        var (upper, lower) = (MakeStar(), MakeStar());
        // The upper star was made first, so going by the order of creation would take the wrong
        // one.
        upper.Object.Position = new(0, -3.9f, 0);
        lower.Object.Position = new(0, -4.2f, 0);
        var luck = LuckyItemManager.ins!;

        Assert.False(luck.HandleTouch(new(3, -4.2f, 0), bottomToTop: false));
        Assert.True(luck.HandleTouch(lower.Object.Position, bottomToTop: false));
        Assert.Equal((false, true), (upper.IsActivating, lower.IsActivating));
        Assert.True(luck.HandleTouch(upper.Object.Position, bottomToTop: false));
        // Boosts of several stars are added to the base of 1, not multiplied.
        Assert.Equal(1 + 2 * Stars.itemInfo.scoreBoostRate, luck.GetScoreBoost());
    }

    [Fact]
    public void WhereNotesRiseStarsRiseToTheLineToo()
    {
        var rising = new TestPlay(chart: TestPlay.Notes((1, 9, 0)), mode: GameMode.FreePlayNoteUp);
        rising.Until(() => rising.Music.HeardTime > 1, 5);
        var star = MakeStar();

        // The star is tapped once it has come up to the line. Its lane isn't fixed by the test, so
        // the key is looked up from it.
        rising.Until(() => star.Object.Position.Y > rising.Controller.side.LinePosition.Y, 2);
        rising.Tap(TestPlay.Keys[star.lane], rising.Music.HeardTime);

        Assert.True(star.IsActivating);
    }

    /// <summary>
    /// The values lie on both sides of the limits: 18 and 10 still belong to the 5 percent step.
    /// </summary>
    [Theory]
    [InlineData(19, 2)]
    [InlineData(18, 5)]
    [InlineData(10, 5)]
    [InlineData(9, 10)]
    public void StarsComeMoreOftenWithLessHealth(float health, int percent)
    {
        play.Controller.healthBar.SetPlayerHealth(health);

        Assert.Equal(percent, Stars.Probability);
    }

    [Fact]
    public void AStarHopsDownTheLanesAndBack()
    {
        var star = MakeStar();
        star.numBpmChangeLane = 2;
        // Init chooses the lane anew, so it is repeated until the star begins in lane 3.
        while (star.lane != 3)
            star.Init(Stars.itemInfo);

        List<int> lanes = [];
        for (int beat = 0; beat < 10; beat++)
        {
            star.Tick(100);
            lanes.Add(star.lane);
        }

        // With numBpmChangeLane at 2 the lane changes on each second tick: 3 to 2 on the 2nd, 1 on
        // the 4th, 0 on the 6th, back to 1 on the 8th and 0 again on the 10th.
        Assert.Equal([3, 2, 2, 1, 1, 0, 0, 1, 1, 0], lanes);
    }

    /// <summary>
    /// Takes the last star of the list as the new one. The 99 beats between hops keep it in its
    /// lane, so a test about hopping has to set a lower number afterwards.
    /// </summary>
    private static LuckyStarItem MakeStar()
    {
        Stars.GenerateItem();
        var star = (LuckyStarItem)Stars.AllLuckyItems[^1];
        star.numBpmChangeLane = 99;
        return star;
    }
}
