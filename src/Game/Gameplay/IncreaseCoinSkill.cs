/*
 * Holds a coin skill's name and multiplier, from which the overridden properties build their
 * texts.
 */
using System.Text.Json.Serialization;

namespace LanternBeat.Gameplay;

/// <summary>Multiplies the coins that a play earns.</summary>
public sealed class IncreaseCoinSkill : BaseSkill
{
    public string skillName = "Coin bonus";

    public int xTimes = 2;

    /// <summary>
    /// Computed from skillName on each read, so it is kept out of the JSON.
    /// </summary>
    [JsonIgnore]
    public override string Name => skillName;

    [JsonIgnore]
    public override string Information => $"Earn x{xTimes} more coins at the end of the game.";
}
