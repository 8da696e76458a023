using Engine;
using LanternBeat.Core;

namespace LanternBeat.Progression;

/// <summary>Counts the days on which the player comes, and opens the calendar by itself once in a run of the program.</summary>
public sealed class LoginBonusController : Component
{
    public LoginBonusCollection loginBonusCollection;
    public LoginBonusPopup loginBonusPopup;

    protected override void OnStart()
    {
        if (GameConfig.IS_LOGIN_BONUS_ENABLED > 0 && loginBonusCollection.Current is { } calendar)
        {
            calendar.CountLoginDay();
            if (!PlayerProgressStore.IsLoginBonusShown && calendar.HasRewardToClaim)
                StartRoutine(RewardSystem.ins.CheckAndDownloadResources(() => OpeningQueue.Instance.Add(this, Opening.Lanterns, () => Open(calendar))));
        }

        PlayerProgressStore.SetLastTimeLogin(TimeUtil.GetNow().Date);
    }

    private SceneObject? Open(LoginBonusMaster calendar)
    {
        if (PlayerProgressStore.IsLoginBonusShown)
            return null;
        PlayerProgressStore.IsLoginBonusShown = true;
        loginBonusPopup.Show(calendar);
        return loginBonusPopup.Object;
    }
}
