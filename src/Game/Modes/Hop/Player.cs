using System.Numerics;
using Engine;
using LanternBeat.Gameplay;

namespace Plinkrow;

/// <summary>
/// The ball. How far it is along the canal depends on the song time alone; across the river it follows the player's steering. Whether
/// it hits a raft is judged for the exact time of the landing, not for the frame after it.
/// </summary>
public sealed class Player : Component
{
    private const float GlideSpeed = 12;   // units a second
    private const float MaxHeight = 4;
    private const float SquashSeconds = 0.12f;
    private const float MaxStretch = 0.16f;   // share of its size by which the ball gets longer while it rises and falls
    private const float OopsSeconds = 0.6f;
    private const float Gravity = 30;
    private const float Lift = 5;

    // The ball covers two fifths of the remaining way in a sixtieth of a second.
    private static readonly float Pull = -60 * MathF.Log(0.6f);

    public PlinkrowGameController gameController;
    public LevelGenerator levelGenerator;
    public RoadView view;
    public SceneObject shadow;
    public RoadPicture face;
    public Picture open, happy, oops;

    /// <summary>Shows the ball's position across the river on the HUD.</summary>
    public SceneObject? marker;

    /// <summary>Height of a hop in units, for every ten units of its length.</summary>
    public float jumpHeigh = 5;

    private readonly Steering steering = new();
    private float clock;   // chart time up to which the ball has moved
    private float sinceLanding = 1;
    private float sinceFall = OopsSeconds;
    private Vector3? flight;   // velocity in units per second once the ball has left the song, else null

    /// <summary>Speed along the canal in units per second.</summary>
    public float SpeedMoving { get; private set; } = LevelGenTable.BallBaseSpeed;

    /// <summary>Whether the ball hops along with the song.</summary>
    public bool IsMoving { get; private set; }

    /// <summary>Position across the river, in units from the middle.</summary>
    public float sideOffset { get; private set; }

    // After the play controller, before everything that follows the ball.
    public override int UpdateOrder => -30;

    public void ChangeSpeed()
    {
        var music = gameController.musicController;
        SpeedMoving = (LevelGenTable.BallBaseSpeed + music.levelData.offsetSpeed)
            * music.currentSong.GetSpeedMultiple(PlaySetup.Current.Difficulty) * GameSessionFlags.GetSpeedRate();
    }

    public void StartMoving() => (IsMoving, flight) = (true, null);

    /// <summary>Lets the ball leave the song: it falls into the water, or rises to the other lanterns.</summary>
    /// <param name="isHappy">Whether it rises, because the song was played to its end.</param>
    public void StopMoving(bool isHappy)
    {
        if (!IsMoving)
            return;
        (IsMoving, flight) = (false, new(0, isHappy ? Lift : 0, SpeedMoving / 2));
        face.picture = isHappy ? happy : oops;
    }

    /// <summary>Puts the ball back on its last raft, and the song back to that time.</summary>
    public void Revive()
    {
        var raft = levelGenerator.Current;
        (IsMoving, flight) = (false, null);
        raft.Anchor();
        sideOffset = raft.XAt(raft.timePlay);
        steering.Send(sideOffset);
        if (gameController.ChartTime > raft.timePlay)
            gameController.GoToChartTime(raft.timePlay);
        clock = gameController.ChartTime;
    }

    /// <summary>Puts the ball on the first line.</summary>
    public void Reset()
    {
        (IsMoving, flight, clock) = (false, null, gameController.ChartTime);
        Show(clock);
    }

    protected override void OnUpdate()
    {
        if (gameController.gameState is GameState.PAUSE or GameState.PAUSE_TUTORIAL || !gameController.isLevelLoaded)
            return;
        if (flight is { } speed)
        {
            Fly(speed);
            return;
        }

        steering.Read(sideOffset, PixelsOfUnit());
        float time = gameController.ChartTime;
        if (IsMoving && gameController.isPlaying())
            Advance(time);
        else
            Steer(Time.Delta);
        if (flight is null)
            Show(time);
        levelGenerator.Follow(time, SpeedMoving);
    }

    /// <summary>
    /// Returns by how many pixels one unit across the river moves the ball on the screen, where the camera follows a part of the way.
    /// </summary>
    private float PixelsOfUnit()
    {
        float z = Object.LocalPosition.Z;
        return (view.ToScreen(new(1, 0, z))?.X - view.ToScreen(new(0, 0, z))?.X) * (1 - CameraFollow.Lean) ?? 1;
    }

    private void Advance(float time)
    {
        clock = Math.Min(clock, time);
        while (IsMoving && levelGenerator.Target is var raft && raft.timePlay <= time)
        {
            Steer(Math.Max(0, raft.timePlay - clock));
            clock = raft.timePlay;
            levelGenerator.GetNextPlatform();
            Land(raft);
        }

        Steer(time - clock);
        clock = time;
    }

    private void Steer(float seconds)
    {
        if (gameController.IsAutomatic)
        {
            steering.Send(levelGenerator.NextRaft.XAt(levelGenerator.NextRaft.timePlay));
        }
        else if (steering.Glide != 0)
        {
            steering.Send(sideOffset + steering.Glide * GlideSpeed * seconds);
            sideOffset = steering.Target;
        }

        sideOffset = steering.Target + (sideOffset - steering.Target) * MathF.Exp(-Pull * seconds);
    }

    private void Land(Platform raft)
    {
        sinceLanding = 0;
        if (raft.noteData is not { } note)
            return;
        float distance = MathF.Abs(sideOffset - raft.XAt(raft.timePlay));
        if (distance <= LevelGenTable.BadRadius)
        {
            face.picture = distance <= LevelGenTable.PerfectRadius ? happy : open;
            gameController.LandOn(raft, note, distance);
        }
        else
        {
            (face.picture, sinceFall) = (oops, 0);
            gameController.FallPast(raft, note, sideOffset);
        }
    }

    private void Show(float time)
    {
        var (from, to) = (levelGenerator.Current, levelGenerator.Target);
        float way = Math.Clamp((time - from.timePlay) / (to.timePlay - from.timePlay), 0, 1);
        float distance = Vector2.Distance(new(from.XAt(time), from.timePlay * SpeedMoving), new(to.XAt(time), to.timePlay * SpeedMoving));
        float top = Math.Min(MaxHeight, jumpHeigh * distance * 0.1f), height = top * MathF.Sin(way * MathF.PI);
        (Object.LocalPosition, Object.Alpha) = (new(sideOffset, height, Math.Max(time, from.timePlay) * SpeedMoving), 1);

        sinceLanding += Time.Delta;
        float squash = 0.22f * Math.Max(0, 1 - sinceLanding / SquashSeconds);
        float stretch = MaxStretch * top / MaxHeight * MathF.Abs(MathF.Sin(way * MathF.Tau));
        Object.LocalScale = new(1 + squash - stretch, 1 - squash + stretch, 1);
        if (sinceFall < OopsSeconds && (sinceFall += Time.Delta) >= OopsSeconds)
            face.picture = open;
        ShowBelow();
    }

    private void Fly(Vector3 speed)
    {
        if (Object.Alpha == 0)
            return;   // it has sunk
        flight = speed with { Y = speed.Y + (speed.Y > 0 ? Lift : -Gravity) * Time.Delta };
        Object.LocalPosition += flight.Value * Time.Delta;
        if (Object.LocalPosition.Y < 0)
        {
            gameController.gameManager.Splash(Object.LocalPosition with { Y = 0 });
            (Object.LocalPosition.Y, Object.Alpha) = (0, 0);
        }

        ShowBelow();
    }

    private void ShowBelow()
    {
        shadow.LocalPosition = Object.LocalPosition with { Y = 0 };
        shadow.Alpha = Object.Alpha * Math.Clamp(1 - Object.LocalPosition.Y / (2 * MaxHeight), 0, 1);
        if (marker is { Parent: { } track })
            marker.Shift = new(sideOffset / LevelGenTable.RiverHalf * track.Size.X / 2, 0);
    }
}
