using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Result of a duel. Its mode is always that of the duel.</summary>
public sealed class DuelPlayResultRecord : PlayResultRecord
{
    public override GameMode GameMode => GameMode.TwoDornel;
}
