/*
 * Only describes the bonus, with texts built from xTimes; the coins themselves are multiplied
 * elsewhere.
 */
using System.Text.Json.Serialization;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>Multiplies the coins that a play earns.</summary>
public sealed class IncreaseCoinSkill : BaseSkill, ISkillExtraInfo
{
    public string skillName = "Coin bonus";

    public int xTimes = 2;

    [JsonIgnore]
    public override string Name => TextTranslator.Translate(skillName);

    [JsonIgnore]
    public override string Information => TextTranslator.Translate("Earn x{0} more coins at the end of the game.", xTimes);

    /// <summary>
    /// Follows xTimes, so 2 gives "x2", and is left out of the JSON.
    /// </summary>
    [JsonIgnore]
    public string ExtraInfo => $"x{xTimes}";
}
