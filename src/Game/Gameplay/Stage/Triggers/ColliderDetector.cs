using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Acts when others of the stage meet it.</summary>
[ForStages]
public sealed class ColliderDetector : OverlapDetector;
