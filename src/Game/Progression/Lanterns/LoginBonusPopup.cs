using Engine;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>The popup with one round of the calendar. The days that have come can be claimed one by one.</summary>
public sealed class LoginBonusPopup : Component
{
    /// <summary>One for each day of a round.</summary>
    public List<LoginBonusItem> items = [];
    public Text loginDayTxt;
    public SceneObject btnClaim;

    /// <summary>Replaces the claim button when nothing is left to claim.</summary>
    public SceneObject btnDone;
    public Animator sheet;

    /// <summary>Invoked after each claim.</summary>
    public SceneEvent onClaimed = new();

    private LoginBonusMaster calendar;

    public void Show(LoginBonusMaster shown)
    {
        calendar = shown;
        ShowDays();
        SetActive(true);
    }

    public void Hide()
    {
        if (Object.ActiveInScene)
            sheet.SetTrigger("close");
    }

    /// <summary>Claims one day.</summary>
    public void Claim()
    {
        items.Find(i => i.Day?.IsClaimable == true)?.ClaimReward();
        ShowButton(calendar.HasRewardToClaim);
        if (!items.Exists(i => i.Day?.IsClaimed == false) && calendar.HasRewardToClaim)
            ShowDays();   // the next round has begun
        onClaimed.Invoke();
    }

    private void ShowDays()
    {
        loginDayTxt.Set(TextTranslator.Translate("Login Day: {0}", calendar.LoginDay));
        var days = calendar.CurrentDays();
        for (int i = 0; i < items.Count; i++)
            items[i].Init(i < days.Count ? days[i] : null);
        ShowButton(days.Exists(d => d.IsClaimable));
    }

    private void ShowButton(bool mayClaim)
    {
        btnClaim.SetActive(mayClaim);
        btnDone.SetActive(!mayClaim);
    }
}
