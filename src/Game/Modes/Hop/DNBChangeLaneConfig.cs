namespace Plinkrow;

/// <summary>How many seconds a hop must last to lead so many lanes aside. Shorter ones lead to the next lane.</summary>
public sealed record DNBChangeLaneConfig(float time_change_4_lane, float time_change_3_lane, float time_change_2_lane);
