namespace Plinkrow;

/// <summary>How many seconds a hop must last to change by up to four lanes, by up to three, or by two. Shorter hops change by one lane.</summary>
public sealed record DNBChangeLaneConfig(float time_change_4_lane, float time_change_3_lane, float time_change_2_lane);
