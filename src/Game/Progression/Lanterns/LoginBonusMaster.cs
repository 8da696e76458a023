using System.Text.Json.Serialization;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>A calendar with a reward for each day on which the player visits.</summary>
public sealed class LoginBonusMaster
{
    /// <summary>Part of the keys under which claimed days are stored.</summary>
    public string id = "";

    /// <summary>Sorted by their numbers, which start with 1.</summary>
    public List<LoginBonusDayMaster> days = [];

    /// <summary>Whether the rewards start again after the last day. The day numbers go on.</summary>
    public bool repeats;

    /// <summary>Empty if the calendar has no beginning.</summary>
    public string startTime = "";

    /// <summary>Empty if the calendar has no end.</summary>
    public string endTime = "";

    /// <summary>Number of days on which the player has visited.</summary>
    [JsonIgnore]
    public int LoginDay => PlayerProgressStore.GetLoginDay(id);

    [JsonIgnore]
    public bool HasRewardToClaim => CurrentDays().Exists(d => d.IsClaimable);

    /// <summary>Returns the days of the round in which the first unclaimed day lies.</summary>
    public List<LoginBonusDay> CurrentDays()
    {
        int round = 0;
        while (repeats && days.Count > 0 && Round(round).TrueForAll(d => d.IsClaimed))
            round++;
        return Round(round);
    }

    /// <summary>Counts today's visit. Each day counts once, however often the game is started; days without a visit are skipped.</summary>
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

    /// <summary>Name of the day. If it is empty, the number is shown.</summary>
    public string dayText = "";
    public List<RewardData> rewards = [];

    /// <summary>If it is null, the icon of the first reward is used.</summary>
    public Picture? iconReward;
}

/// <summary>A day in the player's calendar.</summary>
/// <param name="Master">The rewards of the day.</param>
/// <param name="Number">Number of the visit. It goes on when the rewards repeat.</param>
public sealed record LoginBonusDay(LoginBonusMaster Calendar, LoginBonusDayMaster Master, int Number)
{
    public string Label => Master.dayText.Length > 0 ? TextTranslator.Translate(Master.dayText) : TextTranslator.Translate("DAY {0}", Number);

    public bool IsClaimed => PlayerProgressStore.IsLoginBonusRewardClaimed(Calendar.id, Number);

    public bool IsClaimable => Calendar.LoginDay >= Number && !IsClaimed;

    /// <summary>Marks the day as claimed and gives its rewards in the same frame, so that both are stored or neither is.</summary>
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
