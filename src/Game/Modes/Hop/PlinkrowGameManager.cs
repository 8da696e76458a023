using System.Numerics;
using Engine;
using LanternBeat.Gameplay;
using LanternBeat.Ui;

namespace Plinkrow;

/// <summary>Connects the ball and the rafts of a play, and gives landings their score and effects.</summary>
public sealed class PlinkrowGameManager : Component
{
    private const int Effects = 5;   // of each kind in its pool, enough for the fastest songs
    private const float ShakeSeconds = 0.3f;

    public Player player;
    public LevelGenerator levelGenerator;
    public GameTheme gameTheme;
    public CameraShake cameraShake;
    public PlinkrowGameController gameController;

    /// <summary>Parent of the effects.</summary>
    public SceneObject effects;

    // Templates of the effects.
    public SceneObject ring, sparks, perfectSparks, splash;

    private readonly SceneObjectPool roundRingPool = new(), sparkPool = new(), perfectSparkPool = new(), splashPool = new();

    /// <summary>Grades a landing, adds its score and shows its effects.</summary>
    /// <param name="distance">Distance from the middle of the raft, in units.</param>
    public void AddScore(Platform raft, float distance)
    {
        var grade = distance <= LevelGenTable.PerfectRadius ? TouchGrade.PERFECT
            : distance <= LevelGenTable.GoodRadius ? TouchGrade.GOOD
            : distance <= LevelGenTable.CoolRadius ? TouchGrade.COOL
            : TouchGrade.BAD;
        raft.Hit(gameTheme.lit);
        var place = raft.Object.LocalPosition with { X = raft.XAt(raft.timePlay) };
        Show(roundRingPool, place, gameTheme.currentGameColor.light);
        Show(grade == TouchGrade.PERFECT ? perfectSparkPool : sparkPool, place, Colour.White);
        gameController.updateScore(gameController.score + gameController.GetScoreTouchedBonus(grade));
        gameController.PlayBoxTouchedEffectTextByState(grade);
    }

    /// <summary>Shows a splash where the ball touches the water, and shakes the camera.</summary>
    public void Splash(Vector3 place)
    {
        Show(splashPool, place, Colour.White);
        cameraShake.Shake(ShakeSeconds);
    }

    /// <summary>Lays out the canal again from the current song time.</summary>
    public void Replay()
    {
        player.ChangeSpeed();
        levelGenerator.Init(Math.Max(gameController.musicController.currentSong.startTime, gameController.ChartTime));
        levelGenerator.Follow(gameController.ChartTime, player.SpeedMoving);
        player.Reset();
    }

    public void StartGame() => player.StartMoving();

    protected override void OnStart()
    {
        foreach (var (pool, look) in new[] { (roundRingPool, ring), (sparkPool, sparks), (perfectSparkPool, perfectSparks), (splashPool, splash) })
            for (int i = 0; i < Effects; i++)
                pool.CreateItem(look, effects);
    }

    private static void Show(SceneObjectPool pool, Vector3 place, Colour colour) => pool.Spawn()!.Need<RoundRingEffect>().Init(place, colour);
}
