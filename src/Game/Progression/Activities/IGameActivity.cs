namespace LanternBeat.Progression;

/// <summary>Something that the player has done and that may count for goals and challenges.</summary>
public interface IGameActivity
{
    string Id { get; }

    /// <summary>Creates the data that conditions check.</summary>
    IAchievementContext CreateContext();

    /// <summary>Whether the activity is dropped if nobody handles it at once. Others wait for a handler.</summary>
    bool DropWhenUnhandled { get; }
}
