using Engine;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>What is seen where a note was hit.</summary>
public sealed class TouchEffect : PoolItemComponent
{
    public Particles? particle;
    public List<Colour> colorLane = [];

    /// <summary>Seconds until it is used again.</summary>
    public float time = 1;

    public string id = "default";
}
