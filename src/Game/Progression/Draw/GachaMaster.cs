using System.Text.Json.Serialization;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Progression;

/// <summary>A draw: what it costs and what can be won.</summary>
public sealed class GachaMaster
{
    public string id = "";

    /// <summary>What is spent.</summary>
    public ItemMaster? itemRequire;
    public int numItemPerRound = 5;

    /// <summary>T_T stands for a new line.</summary>
    public string description = "";

    /// <summary>One per language, in the order of the settings.</summary>
    public string[] descriptions = [];
    public List<GachaRewardMaster> listRewards = [];

    /// <summary>Empty: without beginning.</summary>
    public string startTime = "";

    /// <summary>Empty: without end.</summary>
    public string endTime = "";

    /// <summary>A template for this draw alone; empty: the usual one.</summary>
    public string customGachaPopup = "";

    [JsonIgnore]
    public string DescriptionByCurrentLanguage => OwnWords.Read(descriptions, description);

    [JsonIgnore]
    public int PlayerItems => PlayerProgressStore.GetGachaItemCount(itemRequire?.id ?? "");

    [JsonIgnore]
    public bool IsAffordable => PlayerItems >= numItemPerRound;
}

/// <summary>One thing that can be drawn.</summary>
public sealed class GachaRewardMaster
{
    /// <summary>For authors.</summary>
    public string name = "";
    public RewardData reward = new();

    /// <summary>Of the cell; empty: that of the reward.</summary>
    public Picture? icon;
    public Picture? customBgIcon;
    public Colour customColor = Colour.White;

    /// <summary>Its share among all weights of the draw.</summary>
    public float weight = 1;

    /// <summary>In percent, worked out before every draw.</summary>
    [JsonIgnore]
    public float probFrom { get; set; }

    [JsonIgnore]
    public float probTo { get; set; }

    [JsonIgnore]
    public Picture? Icon => icon ?? reward.Icon;
}
