using Engine;
using LanternBeat.Content;

namespace LanternBeat.Progression;

/// <summary>One cell of the prize ring.</summary>
public sealed class GachaRewardItemUI : Component
{
    public Image icon;
    public Text numText;

    /// <summary>The light on this cell. Its alpha shows whether it is on.</summary>
    public SceneObject selected;
    public Image backgroundImg;

    public string rewardId { get; private set; } = "";

    public void SetInfo(GachaRewardMaster prize)
    {
        rewardId = prize.reward.id;
        icon.picture = prize.Icon;
        numText.Set(RewardLook.Count(prize.reward.rewardType, prize.reward.num));
        backgroundImg.picture = prize.customBgIcon ?? backgroundImg.picture;
        backgroundImg.tint = prize.customColor;
        selected.Alpha = 0;
    }
}
