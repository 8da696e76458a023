using System.Numerics;
using Engine;
using LanternBeat.Gameplay;
using LanternBeat.Ui;

namespace Plinkrow;

/// <summary>The canal of a play: its ball, its rafts, and what a landing looks like and counts.</summary>
public sealed class PlinkrowGameManager : Component
{
    private const int Effects = 5;   // of a kind at once, in the fastest songs
    private const float ShakeSeconds = 0.3f;

    public Player player;
    public LevelGenerator levelGenerator;
    public GameTheme gameTheme;
    public CameraShake cameraShake;
    public PlinkrowGameController gameController;

    /// <summary>Holds effects.</summary>
    public SceneObject effects;

    // What they are made of.
    public SceneObject ring, sparks, perfectSparks, splash;

    private readonly SceneObjectPool roundRingPool = new(), sparkPool = new(), perfectSparkPool = new(), splashPool = new();

    /// <summary>Scores a landing.</summary>
    /// <param name="raft">It lights up.</param>
    /// <param name="distance">From its middle.</param>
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

    /// <summary>The ball has touched the water.</summary>
    public void Splash(Vector3 place)
    {
        Show(splashPool, place, Colour.White);
        cameraShake.Shake(ShakeSeconds);
    }

    /// <summary>The canal from where the song is now.</summary>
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
