using System.Diagnostics;
using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;
using Xunit;

namespace LanternBeat.Gameplay;

/// <summary>A play of a packed song in its real scene, without window, sound card or real time.</summary>
internal sealed class TestPlay
{
    public TestPlay(string song = "first-lantern", GameDifficultMode difficulty = GameDifficultMode.normal, bool bot = false, int framesPerSecond = 60)
    {
        Preferences.Close();
        Frame = 1f / framesPerSecond;
        Scene = new TestScene(Assets.Folder);
        new SceneObject("LevelController", Scenes.Permanent).Add<LevelController>();
        LevelController.ins.StartGame(GameMode.FreePlay, song, isTryWeek: false);
        (LevelController.ins.gameDifficultMode, LevelController.ins.isBotPlay) = (difficulty, bot);

        var loading = Scenes.Load("Game");
        Load(() => loading.IsDone);
        Controller = GameController.THIS!;
        Load(() => Controller.isLevelLoaded && Music.CanStartGame());
        Until(() => Controller.isPlaying(), 30);
    }

    public TestScene Scene { get; }

    public GameController Controller { get; }

    public float Frame { get; }

    public MusicController Music => Controller.musicController;

    /// <summary>Waits for workers, which need real time, while the play stands still.</summary>
    private void Load(Func<bool> isDone)
    {
        for (var watch = Stopwatch.StartNew(); !isDone(); Thread.Yield())
        {
            Assert.True(watch.Elapsed.TotalSeconds < 60, "The play doesn't load.");
            Scene.Step(0);
        }
    }

    /// <summary>Runs frames until something holds.</summary>
    public void Until(Func<bool> isSo, float seconds)
    {
        for (float passed = 0; !isSo(); passed += Frame)
        {
            if (passed > seconds)
                throw new TimeoutException($"It didn't happen in {seconds} s.");
            Scene.Step(Frame);
        }
    }
}
