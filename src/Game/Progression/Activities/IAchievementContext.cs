namespace LanternBeat.Progression;

/// <summary>The data that conditions of goals and challenges check.</summary>
public interface IAchievementContext;
