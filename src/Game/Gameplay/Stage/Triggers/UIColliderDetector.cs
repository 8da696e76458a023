using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Fires triggers when another detector of the interface touches it.</summary>
[ForStages]
public sealed class UIColliderDetector : OverlapDetector;
