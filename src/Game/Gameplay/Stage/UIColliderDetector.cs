namespace LanternBeat.Gameplay;

/// <summary>Acts when others of the interface meet it.</summary>
public sealed class UIColliderDetector : OverlapDetector;
