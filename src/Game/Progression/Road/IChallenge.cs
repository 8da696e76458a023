using LanternBeat.Gameplay;

namespace LanternBeat.Progression;

/// <summary>A challenge that is being played, as activities see it.</summary>
public interface IChallenge
{
    /// <summary>Passes it if the activity meets its conditions.</summary>
    bool Check(IGameActivity activity);

    /// <summary>A play that goes on can't meet its conditions any more.</summary>
    bool IsBroken(PlayResultRecord record);
}
