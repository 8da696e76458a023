using System.Text.Json.Serialization;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;

namespace LanternBeat.Progression;

/// <summary>A lucky draw: what it costs and what can be won.</summary>
public sealed class GachaMaster
{
    public string id = "";

    /// <summary>The item that a draw costs.</summary>
    public ItemMaster? itemRequire;
    public int numItemPerRound = 5;

    /// <summary>T_T stands for a new line.</summary>
    public string description = "";

    /// <summary>Translations in the order of the language settings.</summary>
    public string[] descriptions = [];
    public List<GachaRewardMaster> listRewards = [];

    /// <summary>Empty if the draw has no beginning.</summary>
    public string startTime = "";

    /// <summary>Empty if the draw has no end.</summary>
    public string endTime = "";

    /// <summary>Template of a popup for this draw alone. Empty for the usual one.</summary>
    public string customGachaPopup = "";

    [JsonIgnore]
    public string DescriptionByCurrentLanguage => OwnWords.Read(descriptions, description);

    [JsonIgnore]
    public int PlayerItems => PlayerProgressStore.GetGachaItemCount(itemRequire?.id ?? "");

    [JsonIgnore]
    public bool IsAffordable => PlayerItems >= numItemPerRound;
}

/// <summary>A reward that can be drawn.</summary>
public sealed class GachaRewardMaster
{
    /// <summary>Note for authors. Players don't see it.</summary>
    public string name = "";
    public RewardData reward = new();

    /// <summary>Icon of the cell. If it is null, the icon of the reward is used.</summary>
    public Picture? icon;
    public Picture? customBgIcon;
    public Colour customColor = Colour.White;

    /// <summary>Chance relative to the other rewards of the draw.</summary>
    public float weight = 1;

    /// <summary>A roll from here to <see cref="probTo"/> wins this reward. In percent, calculated before every draw.</summary>
    [JsonIgnore]
    public float probFrom { get; set; }

    [JsonIgnore]
    public float probTo { get; set; }

    [JsonIgnore]
    public Picture? Icon => icon ?? reward.Icon;
}
