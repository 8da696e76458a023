namespace LanternBeat.Progression;

/// <summary>The base of all activities. No two are the same, even with the same content.</summary>
public abstract class GameActivity : IGameActivity
{
    public string Id { get; } = Guid.NewGuid().ToString();

    public virtual bool DropWhenUnhandled => false;

    public abstract IAchievementContext CreateContext();
}
