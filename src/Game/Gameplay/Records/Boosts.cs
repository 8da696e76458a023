namespace LanternBeat.Gameplay;

/// <summary>What makes one play easier. Each may be had together with the others.</summary>
[Flags]
public enum Boosts
{
    None = 0,
    Health = 1,
    SpeedDown = 2,
    SpeedUp = 4,
    GhostTap = 8,
    LuckyStar = 16,
}
