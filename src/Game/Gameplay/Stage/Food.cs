using Engine;

namespace LanternBeat.Gameplay;

/// <summary>A snack of the stall.</summary>
public sealed record Food
{
    public Picture foodImage;

    /// <summary>Picture after each bite. The last one shows what is left over.</summary>
    public List<Picture> bites = [];

    /// <summary>Health that the snack gives when it is eaten.</summary>
    public int health;

    /// <summary>Weight relative to other snacks. The stall doesn't use it: there all snacks are alike.</summary>
    public float weight = 1;

    /// <summary>Whether the snack steams.</summary>
    public bool isWarm;

    /// <summary>Colour to compare with the singer's. The snack with the most similar one is served.</summary>
    public Colour color;
}
