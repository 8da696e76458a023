using Engine;

namespace LanternBeat.Modes;

/// <summary>A snack of the stall.</summary>
public sealed record Food
{
    public Picture foodImage;

    /// <summary>After each bite; the last is what is left.</summary>
    public List<Picture> bites = [];

    /// <summary>Whoever eats it gets it.</summary>
    public int health;

    /// <summary>Beside that of other snacks. All of the stall are worth the same.</summary>
    public float weight = 1;

    /// <summary>It steams.</summary>
    public bool isWarm;

    /// <summary>It is served after singers of a similar colour.</summary>
    public Colour color;
}
