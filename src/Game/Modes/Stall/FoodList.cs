namespace LanternBeat.Modes;

/// <summary>What a stall serves.</summary>
public sealed class FoodList
{
    public Food[] list = [];
}
