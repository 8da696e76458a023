using Engine;
using LanternBeat.Gameplay;

namespace LanternBeat.Progression;

/// <summary>Offers a boost for the play that is about to start.</summary>
public sealed class BoostOffer : Component
{
    public Boosts boost;

    /// <summary>Called when the ad has been watched. Gives the boost and starts the play.</summary>
    public void Take()
    {
        GameSessionFlags.Set(boost, true);
        GoOn();
    }

    public void GoOn() => GameResultSceneController.ins.BeginBehindCover();

    protected override void OnEnable() => OpeningQueue.Instance.Hold(this);   // what opened over it would still lie over the play
}
