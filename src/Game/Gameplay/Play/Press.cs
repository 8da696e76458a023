using System.Numerics;

namespace LanternBeat.Gameplay;

/// <summary>A touch on the field. It counts at the moment at which it happened, not at that of the frame.</summary>
/// <param name="Finger">Number of the finger.</param>
/// <param name="Point">World position.</param>
/// <param name="Ago">Seconds of the song since then.</param>
public readonly record struct Press(int Finger, Vector3 Point, float Ago);
