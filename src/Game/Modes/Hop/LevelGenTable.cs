using LanternBeat.Modes;

namespace Plinkrow;

/// <summary>Settings of Lantern Hop that decide how hard it is. Lengths are in units, times in seconds.</summary>
public static class LevelGenTable
{
    /// <summary>Units per second, before the speed of the song is added.</summary>
    public const float BallBaseSpeed = 15;

    // How far from the middle of a raft the ball may land, sideways, for each grade. Farther away it falls into the water.
    public const float PerfectRadius = 0.52f;
    public const float GoodRadius = 0.74f;
    public const float CoolRadius = 1.16f;
    public const float BadRadius = 1.65f;

    /// <summary>Health that a fall costs. A player who never steers must lose; one who lands on two of three rafts should not.</summary>
    public const float FallDamage = 2;

    /// <summary>Seconds from one raft of a long note to the next.</summary>
    public const float LongNotePieceStep = 0.2f;

    public const float MinPlatformGap = OneHand.Gap;

    // Rafts only drift if there is this much time before and after them. The chance grows by a step, in percent, until one drifts.
    public const float MovingMinGapBefore = 0.5f;
    public const float MovingMinGapAfter = 0.5f;
    public const int MovingChanceStep = 30;

    /// <summary>How far rafts drift to each side. It is small enough that a ball in the middle of the lane still lands on them.</summary>
    public const float Drift = 1.2f;
    public const float DriftSeconds = 2;

    /// <summary>Sensitivity at which the ball is exactly where the mouse is.</summary>
    public const float DefaultSensitivity = 2.7f;

    /// <summary>How far the ball can move from the middle of the river.</summary>
    public const float RiverHalf = 5;

    private const float LaneWidth = 2;

    public static readonly DNBChangeLaneConfig LaneChange = new(time_change_4_lane: 0.8f, time_change_3_lane: 0.6f, time_change_2_lane: 0.3f);

    /// <summary>Returns the position of lane 0 to 4 across the river, with 0 in the middle.</summary>
    public static float LaneX(int lane) => (lane - 2) * LaneWidth;
}
