/*
 * Checks the skill buttons, first alone and then in a real play. For the tests of a single button,
 * Show builds the skill list from its prefab and makes a Drummer the target, whose counters tell
 * how often the skill began and ended. The others load a TestPlay while the static switch
 * ENABLE_CHARACTER_SKILL is on, and turn it off again so that later tests load without skills.
 */
using Engine;
using LanternBeat.Core;
using Xunit;

namespace LanternBeat.Gameplay;

public class SkillTests
{
    private readonly TestScene scene = new(Assets.Folder);
    private readonly Drummer drummer = new();

    [Fact]
    public void ASkillWorksThenRestsAndCanBeCalledAgain()
    {
        var button = Show(new AutoPlaySkill(), isInteractive: true);

        button.OnClick();
        button.OnClick();   // it works already
        Assert.Equal((1, 0), (drummer.Begun, drummer.Ended));
        // At 4.9 s the countdown already reads 0 although the skill still runs; it ends at about 5
        // s.
        scene.Run(4.9f);
        Assert.Equal(("0", 0), (button.countDown.Written, drummer.Ended));

        scene.Run(15.1f);
        Assert.Equal(1, drummer.Ended);
        // 15 s after the end, at 20 s, the refill is half full, so the whole rest takes about 30
        // s. A click now does nothing, and one at 35.1 s begins the skill again.
        Assert.Equal(0.5f, button.imgRefill.fill, 0.01f);
        button.OnClick();
        Assert.Equal(1, drummer.Begun);

        scene.Run(15.1f);
        button.OnClick();
        Assert.Equal(2, drummer.Begun);
    }

    /// <summary>At the snack stall, one song can follow the other within a few seconds.</summary>
    [Fact]
    public void ASkillEndsWithItsSong()
    {
        var button = Show(new AutoPlaySkill(), isInteractive: true);
        button.OnClick();

        // No time passes between the click and Clear, so the end counted below comes from clearing
        // the list and not from the countdown.
        button.Object.FindAbove<SkillContainerController>()!.Clear();

        Assert.Equal(1, drummer.Ended);
    }

    [Fact]
    public void ASingerBringsItsSkillsIntoThePlay()
    {
        var play = new TestPlay("puddle-frog");
        Preferences.SetString("InUseCharacter", "tanuki");
        GameConfig.ENABLE_CHARACTER_SKILL = 1;
        play.Reload();
        play.Load(() => play.Controller.isLevelLoaded && play.Music.CanStartGame());
        // Turned off as soon as the level is loaded; the buttons made while it was on keep
        // working.
        GameConfig.ENABLE_CHARACTER_SKILL = 0;
        play.Until(() => play.Music.HeardTime > 0, 20);
        var bar = play.Controller.healthBar;
        // Leaves room for the healing, which adds half of MAX_HEALTH and might otherwise be cut
        // off at the top.
        bar.SetPlayerHealth(10);
        var buttons = play.Controller.skillContainer!.container.Children;

        buttons[1].Need<SkillItemController>().OnClick();
        Assert.Equal(10 + bar.MAX_HEALTH / 2, bar.currentHealth);

        buttons[0].Need<SkillItemController>().OnClick();
        Assert.True(AutoPlaySkill.TRIGGERED_AUTO_PLAY);
        play.Scene.Run(5.1f);
        Assert.False(AutoPlaySkill.TRIGGERED_AUTO_PLAY);
    }

    /// <summary>The stage's own singer has the same skills as when it is chosen, but its voice stays in the recording.</summary>
    [Fact]
    public void TheStagesOwnSingerHasItsSkillsToo()
    {
        // Stays on both while the stage loads and while the coins are counted, and is off again
        // before the assertion can throw.
        GameConfig.ENABLE_CHARACTER_SKILL = 1;
        var play = new TestPlay().Controller;
        int coins = play.GetCoinBonus(PlayOutcome.WIN);
        GameConfig.ENABLE_CHARACTER_SKILL = 0;

        Assert.Equal((10, false), (coins, play.mapData!.myPlayer!.IsVoiceEnabled()));   // twice the usual coins
    }

    [Fact]
    public void WhereSkillsAreOnlyShownATouchTellsOfThem()
    {
        List<string> told = [];
        var button = Show(new AutoPlaySkill(), isInteractive: false, skill => told.Add(skill.Name));

        button.OnClick();

        Assert.Equal((0, "Auto Play"), (drummer.Begun, Assert.Single(told)));
    }

    private SkillItemController Show(AutoPlaySkill skill, bool isInteractive, Action<ISkill>? onClick = null)
    {
        // The second target doesn't implement IAutoPlaySkillObject, so it must not displace the
        // drummer, whose counts the tests read.
        skill.SetTarget(drummer);
        skill.SetTarget(this);   // can't be played
        var list = scene.Add("Gameplay/Skills/Skills").Need<SkillContainerController>();
        // The second Show has to replace the first list rather than add to it. Assert.Single fails
        // if the healing button is still there after 0.1 s.
        list.Show([new HealingSkill()], isInteractive, onClick);
        list.Show([skill], isInteractive, onClick);
        scene.Run(0.1f);
        return Assert.Single(list.container.Children).Need<SkillItemController>();
    }

    private sealed class Drummer : IAutoPlaySkillObject
    {
        public int Begun { get; private set; }

        public int Ended { get; private set; }

        public void AutoPlay() => Begun++;

        public void StopAutoPlay() => Ended++;
    }
}
