using System.Text.Json.Serialization;
using Engine;

namespace LanternBeat.Content;

/// <summary>A reward in a data file. If it has no icon or description, those of its type are used.</summary>
public sealed class RewardData : IReward
{
    public string id = "";
    public RewardType rewardType;
    public int num;
    public string title = "";
    public string description = "";

    /// <summary>Translations in the order of the language settings.</summary>
    public List<string> descriptions = [];
    public string specialRewardId = "";
    public Picture? icon;

    public RewardData()
    {
    }

    public RewardData(string id, RewardType rewardType, int num) => (this.id, this.rewardType, this.num) = (id, rewardType, num);

    [JsonIgnore]
    public string Id => id;

    [JsonIgnore]
    public RewardType RewardType => rewardType;

    [JsonIgnore]
    public int Num => num;

    [JsonIgnore]
    public string Title => title;

    [JsonIgnore]
    public string Description => OwnWords.Read(descriptions, description) is { Length: > 0 } words ? words : RewardLook.Describe(rewardType, num);

    [JsonIgnore]
    public string SpecialRewardId => specialRewardId;

    [JsonIgnore]
    public Picture? Icon => icon ??= RewardLook.IconOf(rewardType, num);
}
