namespace LanternBeat.Gameplay;

/// <summary>A skill that plays for the player.</summary>
public static class AutoPlaySkill
{
    /// <summary>It does so now.</summary>
    public static bool TRIGGERED_AUTO_PLAY { get; set; }
}
