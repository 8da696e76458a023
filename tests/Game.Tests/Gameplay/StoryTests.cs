/*
 * Starts songs and looks at the dialogues around them: when a story is told before its song, how
 * it goes on after a pause, and how one can end a song. TestPlay's constructor already plays its
 * song once. For a further play the tests call StartGame to choose it, Reload to enter the scene
 * and Load to wait for the level, in that order.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;
using Xunit;

namespace LanternBeat.Gameplay;

public class StoryTests
{
    [Fact]
    public void AStoryIsToldBeforeItsSongButNotAgainForTheNextTry()
    {
        var play = new TestPlay("parasol", mode: GameMode.StoryMode);
        // Starts a further play and returns how many start animations the level came with, read
        // before they are skipped.
        int Begin(GameMode mode, string song, bool isHeard = true)
        {
            LevelController.ins.StartGame(mode, song, isTryWeek: false);
            play.Reload();
            play.Load(() => play.Controller.isLevelLoaded);
            int told = play.Controller.startAnimations.Count;
            if (isHeard)
                play.Controller.SkipAnimation();
            return told;
        }

        // The calls depend on their order. The constructor already told "parasol", so it gives 0.
        // "stone-lion" gives 2, then 2 again because the first was not skipped, then 0, and 2 once
        // more after a free play.
        Assert.Equal(
            [0, 2, 2, 0, 0, 2],
            [
                Begin(GameMode.StoryMode, "parasol"),
                Begin(GameMode.StoryMode, "stone-lion", isHeard: false), Begin(GameMode.StoryMode, "stone-lion"), Begin(GameMode.StoryMode, "stone-lion"),
                Begin(GameMode.FreePlay, "stone-lion"), Begin(GameMode.StoryMode, "stone-lion"),
            ]);
        LevelController.ins.BeginAnew();
        Assert.Equal(2, Begin(GameMode.StoryMode, "stone-lion"));   // the next player hasn't heard it
    }

    [Fact]
    public void AfterAPauseAStoryGoesOnAtOnce()
    {
        var play = new TestPlay("goldfish");
        LevelController.ins.StartGame(GameMode.StoryMode, "parasol", isTryWeek: false);
        play.Reload();
        play.Load(() => play.Controller.isLevelLoaded && play.Music.CanStartGame());
        play.Scene.Run(0.6f);

        var ui = play.Controller.gameUI;
        ui.OnPauseButtonClick(ui.gPause!);
        play.Scene.Run(1);
        ui.OnPauseScreenPlayButtonClick(ui.gPause!);
        play.Scene.Run(4);

        Assert.Equal(1, play.Controller.startAnimations[^1].Find<Dialog>()!.animBoxState!.speed);
    }

    [Fact]
    public void AnythingThatTalksCanEndASong()
    {
        var play = new TestPlay();
        // The clone starts inactive, so it can only become active through EndSong.
        var advice = Resources.Load<SceneObject>("maps/TutorialAdjustLatencyAudioCanvas")!.Clone(play.Controller.mapData!.Object, active: false);
        play.Controller.mapData.listEndAnimation = [advice];
        play.Controller.EndSong();
        play.Until(() => advice.IsActive, 2);
        play.Scene.Run(10);
        var talk = advice.Find<Dialog>()!;
        Assert.Equal((true, "gf"), (talk.Object.ActiveInScene, talk.Current!.Speaker));

        talk.End();
        play.Scene.Run(0.1f);
        // Passes whether the talk was destroyed or just switched off.
        Assert.False(advice.Alive()?.IsActive == true);
    }
}
