using System.Text.Json.Serialization;
using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>A calendar with a reward for every day on which the player comes.</summary>
public sealed class LoginBonusMaster
{
    /// <summary>Part of the keys under which days are kept.</summary>
    public string id = "";

    /// <summary>Numbered from 1, in their order.</summary>
    public List<LoginBonusDayMaster> days = [];

    /// <summary>After the last day the rewards begin anew; the numbers go on.</summary>
    public bool repeats;

    /// <summary>Empty: without beginning.</summary>
    public string startTime = "";

    /// <summary>Empty: without end.</summary>
    public string endTime = "";

    /// <summary>On how many days the player has come.</summary>
    [JsonIgnore]
    public int LoginDay => PlayerProgressStore.GetLoginDay(id);

    [JsonIgnore]
    public bool HasRewardToClaim => CurrentDays().Exists(d => d.IsClaimable);

    /// <summary>The round that has the first day which isn't claimed yet.</summary>
    public List<LoginBonusDay> CurrentDays()
    {
        int round = 0;
        while (repeats && days.Count > 0 && Round(round).TrueForAll(d => d.IsClaimed))
            round++;
        return Round(round);
    }

    /// <summary>Every day counts once, however often the game starts on it and however many were left out before.</summary>
    public void CountLoginDay()
    {
        if (TimeUtil.GetNow().Date > PlayerProgressStore.GetLastTimeLogin().Date)
            PlayerProgressStore.SetLoginDay(id, LoginDay + 1);
    }

    private List<LoginBonusDay> Round(int round) => days.ConvertAll(d => new LoginBonusDay(this, d, d.day + round * days.Count));
}

public sealed class LoginBonusDayMaster
{
    public int day;

    /// <summary>Empty: its number.</summary>
    public string dayText = "";
    public List<RewardData> rewards = [];

    /// <summary>Empty: that of the rewards.</summary>
    public Picture? iconReward;
}

/// <summary>A day of a calendar, as its player has it.</summary>
/// <param name="Calendar">That it belongs to.</param>
/// <param name="Master">What it brings.</param>
/// <param name="Number">Goes on when the rewards repeat.</param>
public sealed record LoginBonusDay(LoginBonusMaster Calendar, LoginBonusDayMaster Master, int Number)
{
    public string Label => Master.dayText.Length > 0 ? TextTranslator.Translate(Master.dayText) : TextTranslator.Translate("DAY {0}", Number);

    public bool IsClaimed => PlayerProgressStore.IsLoginBonusRewardClaimed(Calendar.id, Number);

    public bool IsClaimable => Calendar.LoginDay >= Number && !IsClaimed;

    /// <summary>Claimed and rewarded within one frame, so that both are stored or neither is.</summary>
    public void Claim()
    {
        if (!IsClaimable)
            return;
        if (!RewardSystem.CanGrant(Master.rewards))
        {
            ToastManager.Instance.showToast(TextTranslator.Translate("Download failed"), mark: ToastMark.Warning);
            return;
        }

        PlayerProgressStore.SetLoginBonusRewardClaimed(Calendar.id, Number, true);
        RewardSystem.ins.HandleReceivedRewards(Master.rewards);
    }
}
