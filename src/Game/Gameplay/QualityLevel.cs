namespace LanternBeat.Gameplay;

/// <summary>How much is drawn, as the settings store it.</summary>
public enum QualityLevel
{
    VeryLow,
    Low,
    Normal,
    High,
}
