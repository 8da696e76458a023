namespace LanternBeat.Progression;

/// <summary>How far a condition is met. Required is 0 if there is no progress to show.</summary>
public readonly record struct AchievementProgress(int Current, int Required)
{
    public static AchievementProgress Empty => default;

    public static AchievementProgress operator +(AchievementProgress a, AchievementProgress b) => new(a.Current + b.Current, a.Required + b.Required);
}
