using System.Diagnostics;
using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;
using Xunit;

namespace LanternBeat.Gameplay;

/// <summary>A play of a packed song in its real scene, without window, sound card or real time.</summary>
internal sealed class TestPlay
{
    public TestPlay(string song = "first-lantern", GameDifficultMode difficulty = GameDifficultMode.normal, bool bot = false, int framesPerSecond = 60, float apart = 0)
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
        ThinOut(apart);
        Until(() => Controller.isPlaying(), 30);
    }

    public TestScene Scene { get; }

    public GameController Controller { get; }

    public float Frame { get; }

    public MusicController Music => Controller.musicController;

    /// <summary>Only notes of the player, with so many seconds from one to the next.</summary>
    private void ThinOut(float apart)
    {
        float last = float.MinValue;
        if (apart > 0)
            Music.levelData.boxes.RemoveAll(note => !note.mustHitSection || note.IsLongNote || note.start_time < last + apart || (last = note.start_time) < 0);
    }

    /// <summary>Strikes a key when the song is heard at a time, whatever frame that falls into.</summary>
    public void Tap(Key key, double heard)
    {
        Until(() => Music.HeardTime + Frame >= heard, 100);
        double moment = Engine.Time.SinceStart + heard - Music.HeardTime;
        Scene.Press(key, isDown: true, moment);
        Scene.Step(Frame);
        Scene.Press(key, isDown: false, moment + 0.02);
        Scene.Step(Frame);
    }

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
