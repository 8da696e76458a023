/*
 * Drives a play through losing focus, pausing, changing settings and coming back, and checks what
 * the pause sheet, the clock and the controller show. A test first fills the shared field play,
 * either itself or through ReachLesson or ReachStory, which stop where somebody speaks. Scene.Run
 * then lets the sheets open and close between the inputs. Dispose puts back the static flags that
 * a lesson or story leaves behind.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Tools;
using Xunit;

namespace LanternBeat.Gameplay;

public sealed class PauseSheetTests : IDisposable
{
    private TestPlay play = null!;

    public void Dispose()
    {
        // These values are static and outlive the test, so without this a later test would start
        // with them.
        PlayerProgressStore.IsTutorialPlay = false;
        GameSessionFlags.Reset();
        GameConfig.IS_SHOW_OP_NOTE_IN_TUTORIAL = 1;
    }

    /// <summary>The sheet opens by itself when the player looks at another window.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void WhoComesBackWhileSomebodySpeaksGoesOn(bool toTheLesson, bool byKey)
    {
        if (toTheLesson)
            ReachLesson();
        else
            ReachStory();
        var (ui, talk) = (play.Controller.gameUI, Scenes.Find<Dialog>()!);
        // The same words must still stand there at the end: neither Escape nor the tap may also
        // turn the dialog's page.
        string said = talk.Current!.Text;
        // The pause button is hidden during a talk, so the sheet has to come from the lost focus.
        Assert.False(ui.buttonPause!.IsActive);

        play.Scene.Focus(false);
        play.Scene.Run(1);
        if (byKey)
            play.Scene.Strike(Key.Escape);
        else
            play.Scene.Tap(Continue(ui.gPause!).Object);
        play.Scene.Run(1);

        Assert.Equal((false, 1, said), (ui.gPause!.IsActive, Engine.Time.Scale, talk.Current?.Text));
    }

    [Fact]
    public void WhoGoesAwayAgainAtOnceFindsThePlayPaused()
    {
        play = new("goldfish");
        var ui = play.Controller.gameUI;
        play.Scene.Focus(false);
        play.Scene.Run(1);
        play.Scene.Strike(Key.Escape);
        Assert.True(ui.gPause!.IsActive);   // it is still closing

        // Focus is lost while the sheet is closing. It must stay open with time at 0, and the
        // Escape after that must still lead back into the play.
        play.Scene.Focus(false);
        play.Scene.Run(1);
        Assert.Equal((true, 0, GameState.PAUSE), (ui.gPause.IsActive, Engine.Time.Scale, play.Controller.gameState));

        play.Scene.Strike(Key.Escape);
        play.Until(play.Controller.isPlaying, 5);
        Assert.False(ui.gPause.IsActive);
    }

    /// <summary>Settings that are changed there apply as soon as the page is closed.</summary>
    [Fact]
    public void AllSettingsLieOverAPausedPlay()
    {
        play = new("goldfish");
        var (scene, controller) = (play.Scene, play.Controller);
        scene.Run(1);
        controller.gameUI.OnPauseButtonClick(controller.gameUI.gPause!);
        Scenes.Find<PlaySettings>()!.SetActive(true);
        scene.Run(0.5f);
        Scenes.Find<PlaySettings>()!.ShowAll();
        scene.Run(0.5f);
        var page = Scenes.Find<SettingController>()!;
        page.OnAddDelayTime();
        page.OnMinusTapAreaPosition();
        page.hud.IsOn = false;
        page.OnCalibrate();
        scene.Run(0.5f);
        // The first Escape ends only the calibration and leaves the page open; the second closes
        // the page, and the values apply.
        scene.Strike(Key.Escape);
        Assert.True(page.Object.IsActive);

        scene.Strike(Key.Escape);

        // The pause sheet below stays open, and the health bar is gone because hud was switched
        // off.
        Assert.Equal((false, true, false), (page.Object.IsActive, controller.gameUI.gPause!.IsActive, controller.healthBar.Object.IsActive));
        Assert.Equal((10, GameConfig.LINE_POS_Y_HIGH), (controller.noteDelayMs, controller.tapAreaPositionY));
        Assert.Equal(GameState.PAUSE, controller.gameState);
    }

    [Fact]
    public void SettingsShowNoNumbersOverAConversation()
    {
        ReachStory();
        var (controller, settings) = (play.Controller, Scenes.Find<PlaySettings>()!);
        play.Scene.Focus(false);
        settings.SetActive(true);
        play.Scene.Run(1);
        // Closing the settings must not bring up the health bar while the story still talks; it
        // comes once the play runs.
        settings.Close();
        Assert.False(controller.healthBar.Object.IsActive);

        controller.gameUI.OnPauseScreenPlayButtonClick(controller.gameUI.gPause!);
        controller.SkipAnimation();
        play.Until(controller.isPlaying, 10);
        Assert.True(controller.healthBar.Object.IsActive);
    }

    /// <summary>
    /// Finds the button by its key, the same Escape that the tests strike. If none has it, the
    /// result is null and the caller fails on it.
    /// </summary>
    private static Button Continue(SceneObject sheet)
    {
        List<Button> buttons = [];
        sheet.GetAllBelow(buttons);
        return buttons.Find(static button => button.key == Key.Escape)!;
    }

    private void ReachLesson()
    {
        // Notes takes lane, start and length in seconds and returns an action, which is applied to
        // the chart here.
        play = new("tutorial", chart: static chart => TestPlay.Notes((1, 3.2f, 0.8f), (1, 6, 0), (2, 8, 0))(chart));
        play.Until(() => play.Controller.gameState == GameState.PAUSE_TUTORIAL, 10);
        play.Scene.Run(2);
    }

    private void ReachStory()
    {
        play = new("goldfish");
        // The story is chosen on the running play and takes effect with Reload. Level and music
        // must both be ready before the three seconds in which the talk begins.
        LevelController.ins.StartGame(GameMode.StoryMode, "parasol", isTryWeek: false);
        play.Reload();
        play.Load(() => play.Controller.isLevelLoaded && play.Music.CanStartGame());
        play.Scene.Run(3);
    }
}
