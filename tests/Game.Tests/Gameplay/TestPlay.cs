using System.Diagnostics.CodeAnalysis;
using Engine;
using LanternBeat.Chart;
using LanternBeat.Core;
using LanternBeat.Menus;

namespace LanternBeat.Gameplay;

/// <summary>A play of a packed song in its real scene, without window, sound card or real time.</summary>
internal sealed class TestPlay
{
    /// <summary>Key for each lane.</summary>
    public static readonly Key[] Keys = [Key.D, Key.F, Key.J, Key.K];

    public TestPlay(string song = "first-lantern", GameDifficultMode difficulty = GameDifficultMode.normal, bool bot = false, int framesPerSecond = 60, Action<LevelData>? chart = null, (int Start, int End) part = default, GameMode mode = GameMode.FreePlay, int control = 1)
        : this(new(song) { Mode = mode, Difficulty = difficulty, IsBot = bot, Start = part.Start, End = part.End }, framesPerSecond, chart, control)
    {
    }

    /// <param name="before">What the player has done in the menus.</param>
    public TestPlay(PlaySetup setup, int framesPerSecond = 60, Action<LevelData>? chart = null, int control = 1, Action? before = null)
    {
        Preferences.Close();
        AutoPlaySkill.TRIGGERED_AUTO_PLAY = false;   // a test that failed may have left it on
        Frame = 1f / framesPerSecond;
        Scene = new TestScene(Assets.Folder);
        new SceneObject("LevelController", Scenes.Permanent).Add<LevelController>();
        LevelController.ins.tapAreaControlMode = control;
        before?.Invoke();
        LevelController.ins.Begin(setup);

        Reload();
        Load(() => Controller.isLevelLoaded && Music.CanStartGame() && !Sound.IsAnyPending);   // frames run faster than in real time, so workers could not keep up
        chart?.Invoke(Music.levelData);
        if (LuckyItemManager.ins?.GetListLuckyItemsByType(LuckyItemType.LuckyStar) is { } stars)
            stars.itemInfo.numberItemMax = 0;   // nothing comes by chance
        Controller.SkipAnimation();
        Until(() => Controller.isPlaying(), 30);
    }

    public TestScene Scene { get; }

    public GameController Controller { get; private set; } = null!;

    public float Frame { get; }

    public MusicController Music => Controller.musicController;

    /// <summary>Leaves the current play and starts to load a new one.</summary>
    [MemberNotNull(nameof(Controller))]
    public void Reload()
    {
        Scene.Enter(PlaySetup.Current.Scene, frame: 0);
        Controller = GameController.THIS!;
    }

    /// <summary>A chart with these notes of the player alone.</summary>
    public static Action<LevelData> Notes(params (int Lane, float Start, float Length)[] notes) => chart =>
    {
        chart.boxes.Clear();
        chart.boxes.AddRange(notes.OrderBy(note => note.Start).Select(note => new BoxBaseData { note_id = note.Lane, start_time = note.Start, length = note.Length, mustHitSection = true }));
    };

    /// <summary>Strikes a key when the song is heard at a time, whatever frame that falls into.</summary>
    public void Tap(Key key, double heard)
    {
        Press(key, isDown: true, heard);
        Press(key, isDown: false, heard + 0.05);
    }

    /// <summary>A key goes down or up when the song is heard at a time, whatever frame that falls into.</summary>
    public void Press(Key key, bool isDown, double heard)
    {
        Until(() => Music.HeardTime + Frame >= heard, 100);
        Scene.Press(key, isDown, Engine.Time.SinceStart + heard - Music.HeardTime);
        Scene.Step(Frame);
    }

    /// <summary>Waits for workers, which need real time. The play stands still meanwhile, or goes on by <paramref name="frame"/> seconds at a time.</summary>
    public void Load(Func<bool> isDone, float frame = 0) => Scene.WaitFor(isDone, frame);

    /// <summary>Runs frames until a condition is true.</summary>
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
