namespace LanternBeat.Gameplay;

/// <summary>Boosts for one play. They can be combined.</summary>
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
