using Engine;
using LanternBeat.Gameplay;

namespace LanternBeat.Progression;

/// <summary>A boost for the play that is about to begin.</summary>
public sealed class BoostOffer : Component
{
    public Boosts boost;

    /// <summary>The film has been watched.</summary>
    public void Take()
    {
        GameSessionFlags.Set(boost, true);
        GoOn();
    }

    public void GoOn() => GameResultSceneController.ins.BeginBehindCover();
}
