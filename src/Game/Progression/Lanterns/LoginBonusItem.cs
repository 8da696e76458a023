using Engine;
using LanternBeat.Content;

namespace LanternBeat.Progression;

/// <summary>One day of the calendar.</summary>
public sealed class LoginBonusItem : Component
{
    private const float FadedReward = 0.45f;

    // The lantern while it can be claimed, after that, and before that.
    public Picture today;
    public Picture claimed;
    public Picture later;

    public SceneObject iconRewardClaimed;
    public Text txtDay;
    public Image iconReward;

    /// <summary>Icon of the second reward, for days with two of them.</summary>
    public Image? iconSecond;
    public Text txtNum;

    /// <summary>Picture of the lantern.</summary>
    public Image iconDay;

    /// <summary>Shown behind a lantern that can be claimed.</summary>
    public SceneObject glow;

    public LoginBonusDay? Day { get; private set; }

    public void Init(LoginBonusDay? day)
    {
        Day = day;
        SetActive(day is not null);
        if (day?.Master is not { rewards: var rewards } master)
            return;
        var first = rewards.FirstOrDefault();
        txtDay.Set(day.Label);
        iconReward.picture = master.iconReward ?? first?.Icon;
        if (iconSecond is not null)
        {
            iconSecond.SetActive(rewards.Count > 1);
            iconSecond.picture = rewards.LastOrDefault()?.Icon;
        }

        txtNum.Set(first is null ? "" : RewardLook.Count(first.rewardType, first.num));
        ShowState();
    }

    public void ClaimReward()
    {
        Day?.Claim();
        ShowState();
        iconRewardClaimed.LocalScale = new(2, 2, 1);
        iconRewardClaimed.ScaleTo(1, 0.25f, Ease.OutBack);
    }

    private void ShowState()
    {
        bool isClaimed = Day!.IsClaimed;
        iconDay.picture = isClaimed ? claimed : Day.IsClaimable ? today : later;
        iconRewardClaimed.SetActive(isClaimed);
        glow.SetActive(Day.IsClaimable);
        iconReward.Object.Alpha = isClaimed ? FadedReward : 1;
        if (iconSecond is not null)
            iconSecond.Object.Alpha = iconReward.Object.Alpha;
    }
}
