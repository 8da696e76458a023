namespace LanternBeat.Progression;

/// <summary>Handles the activities that its <see cref="HandlesActivityAttribute"/> lists.</summary>
public interface IGameActivityHandler
{
    string Id { get; }

    void Handle(IGameActivity activity);
}
