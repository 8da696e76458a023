using LanternBeat.Gameplay;

namespace LanternBeat.Modes;

/// <summary>The snacks that a stall serves.</summary>
public sealed class FoodList
{
    public Food[] list = [];
}
