namespace LanternBeat.Gameplay;

/// <summary>How a duel between two players stands.</summary>
public sealed class DuelBalance;
