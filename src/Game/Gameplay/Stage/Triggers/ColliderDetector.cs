using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Fires triggers when another detector on the stage touches it.</summary>
[ForStages]
public sealed class ColliderDetector : OverlapDetector;
