namespace LanternBeat.Progression;

/// <summary>Base class of all activities. Each instance has its own id, so two with the same content both count.</summary>
public abstract class GameActivity : IGameActivity
{
    public string Id { get; } = Guid.NewGuid().ToString();

    public virtual bool DropWhenUnhandled => false;

    public abstract IAchievementContext CreateContext();
}
