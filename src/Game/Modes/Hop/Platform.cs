using Engine;

namespace Plinkrow;

/// <summary>A raft on a line of floats across the river. Without a note there is only the line, which nobody can miss.</summary>
public sealed class Platform : Component
{
    private const float SpawnSeconds = 0.4f;   // to come out of the haze
    private const float DipSeconds = 0.3f;
    private const float Dip = 0.35f;
    private const float BlinkSeconds = 0.2f;
    private const int Blinks = 3;

    public SceneObject raft;
    public RoadPicture tile, head, flash;

    private float sinceSpawn;
    private float sinceHit = float.PositiveInfinity;
    private float sinceFall = float.PositiveInfinity;
    private float middle;   // where the raft lies, or the middle of its way if it drifts
    private float driftStart;

    /// <summary>Chart time at which the ball lands, in seconds.</summary>
    public float timePlay { get; private set; }

    /// <summary>From 0 on the left to 4 on the right.</summary>
    public int currentLane { get; private set; }

    public PlinkrowNote? noteData { get; private set; }

    /// <summary>Whether the raft drifts from side to side.</summary>
    public bool IsMoving { get; private set; }

    /// <summary>Prepares a raft from the pool for its next use.</summary>
    /// <param name="time">Chart time of the landing, in seconds.</param>
    /// <param name="lane">0 to 4.</param>
    /// <param name="note">Null leaves only the line.</param>
    /// <param name="isMoving">Whether the raft drifts.</param>
    public void Place(float time, int lane, PlinkrowNote? note, bool isMoving)
    {
        (timePlay, currentLane, noteData, IsMoving) = (time, lane, note, isMoving);
        middle = LevelGenTable.LaneX(lane);
        driftStart = isMoving ? Dice.Range(0, LevelGenTable.DriftSeconds) : 0;
        (sinceSpawn, sinceHit, sinceFall) = (0, float.PositiveInfinity, float.PositiveInfinity);
        Object.Alpha = 0;
        raft.SetActive(note is not null);
        raft.LocalPosition = new(XAt(time), 0, 0);
        raft.Tint = Colour.White;
        flash.Object.Alpha = 0;
    }

    /// <summary>Returns where the middle of the raft is at a chart time, in units from the middle of the river.</summary>
    public float XAt(float time) =>
        IsMoving ? middle + LevelGenTable.Drift * MathF.Sin((time - driftStart) * MathF.Tau / LevelGenTable.DriftSeconds) : middle;

    /// <summary>Stops the raft where the ball has landed, so that the ball can wait there.</summary>
    public void Anchor()
    {
        (middle, IsMoving) = (XAt(timePlay), false);
        raft.LocalPosition.X = middle;
    }

    /// <summary>Moves a drifting raft to its place at a chart time.</summary>
    public void Float(float time)
    {
        if (IsMoving)
            raft.LocalPosition.X = XAt(time);
    }

    /// <summary>Lights the raft up and lets it dip into the water for a moment.</summary>
    public void Hit(Picture lit)
    {
        (tile.picture, sinceHit) = (lit, 0);
    }

    /// <summary>Blinks the line and darkens the raft that was missed.</summary>
    public void PlayFailEff()
    {
        sinceFall = 0;
        raft.Tint = new(0.5f, 0.45f, 0.65f);
    }

    protected override void OnUpdate()
    {
        if (sinceSpawn < SpawnSeconds)
        {
            sinceSpawn += Time.Delta;
            Object.Alpha = Math.Min(1, sinceSpawn / SpawnSeconds);
        }

        if (sinceHit < DipSeconds)
        {
            sinceHit += Time.Delta;
            raft.LocalPosition.Y = -Dip * MathF.Sin(MathF.PI * Math.Min(1, sinceHit / DipSeconds));
        }

        if (sinceFall < BlinkSeconds * Blinks)
        {
            sinceFall += Time.Delta;
            flash.Object.Alpha = MathF.Abs(MathF.Sin(MathF.PI * Math.Min(Blinks, sinceFall / BlinkSeconds)));
        }
    }
}
