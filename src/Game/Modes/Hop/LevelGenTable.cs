using LanternBeat.Modes;

namespace Plinkrow;

/// <summary>The numbers of the canal: lengths in units, times in seconds.</summary>
public static class LevelGenTable
{
    /// <summary>Units a second, before the song's own speed.</summary>
    public const float BallBaseSpeed = 15;

    // How far from a raft's middle a landing may be, sideways. Beyond the last there is water.
    public const float PerfectRadius = 0.52f;
    public const float GoodRadius = 0.74f;
    public const float CoolRadius = 1.16f;
    public const float BadRadius = 1.65f;

    /// <summary>Health that a fall costs: who never steers must lose, who lands on two of three should not.</summary>
    public const float FallDamage = 2;

    /// <summary>Long notes are rows of rafts with this between them.</summary>
    public const float LongNotePieceStep = 0.2f;

    public const float MinPlatformGap = OneHand.Gap;

    // Rafts drift only where there is time to see it, each time more likely.
    public const float MovingMinGapBefore = 0.5f;
    public const float MovingMinGapAfter = 0.5f;
    public const int MovingChanceStep = 30;

    /// <summary>How far rafts drift to each side, so that who lands in the lane's middle still lands.</summary>
    public const float Drift = 1.2f;
    public const float DriftSeconds = 2;

    /// <summary>At this setting the ball is where the mouse is.</summary>
    public const float DefaultSensitivity = 2.7f;

    /// <summary>How far the ball can leave the middle.</summary>
    public const float RiverHalf = 5;

    private const float LaneWidth = 2;

    public static readonly DNBChangeLaneConfig LaneChange = new(time_change_4_lane: 0.8f, time_change_3_lane: 0.6f, time_change_2_lane: 0.3f);

    /// <summary>Across the river, of lane 0 to 4.</summary>
    public static float LaneX(int lane) => (lane - 2) * LaneWidth;
}
