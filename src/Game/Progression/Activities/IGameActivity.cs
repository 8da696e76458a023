namespace LanternBeat.Progression;

/// <summary>Something that the player has done, on its way to achievements and challenges.</summary>
public interface IGameActivity
{
    string Id { get; }

    /// <summary>What conditions are judged on.</summary>
    IAchievementContext CreateContext();

    /// <summary>It doesn't wait for somebody who takes it.</summary>
    bool DropWhenUnhandled { get; }
}
