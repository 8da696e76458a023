namespace LanternBeat.Progression;

/// <summary>Takes the kinds of activities that its <see cref="HandlesActivityAttribute"/> lists.</summary>
public interface IGameActivityHandler
{
    string Id { get; }

    void Handle(IGameActivity activity);
}
