using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Of a duel, whatever mode it is filed under.</summary>
public sealed class DuelPlayResultRecord : PlayResultRecord
{
    public override GameMode GameMode => GameMode.TwoDornel;
}
