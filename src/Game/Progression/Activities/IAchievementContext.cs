namespace LanternBeat.Progression;

/// <summary>What conditions of achievements and challenges are judged on.</summary>
public interface IAchievementContext;
