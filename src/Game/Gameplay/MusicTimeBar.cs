using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Shows how much of the song is left.</summary>
public class MusicTimeBar : Component;
