using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Acts when others of the interface meet it.</summary>
[ForStages]
public sealed class UIColliderDetector : OverlapDetector;
