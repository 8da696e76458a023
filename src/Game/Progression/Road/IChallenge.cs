using LanternBeat.Gameplay;

namespace LanternBeat.Progression;

/// <summary>The challenge that is being played.</summary>
public interface IChallenge
{
    /// <summary>Returns whether the activity passes the challenge, and marks it as passed.</summary>
    bool Check(IGameActivity activity);

    /// <summary>Returns whether a running play can't meet the conditions any more.</summary>
    bool IsBroken(PlayResultRecord record);
}
