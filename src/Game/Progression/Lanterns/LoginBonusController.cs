using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>
/// Counts the days on which the player visits, and opens the calendar of daily lanterns. It opens by itself once per run of the
/// program, and whenever the player asks for it.
/// </summary>
public sealed class LoginBonusController : Component
{
    public LoginBonusCollection loginBonusCollection;
    public LoginBonusPopup loginBonusPopup;
    public bool opensByItself = true;

    /// <summary>Shown while there is a reward to claim.</summary>
    public SceneObject? badge;

    private DateTime today;

    private LoginBonusMaster? Calendar => GameConfig.IS_LOGIN_BONUS_ENABLED > 0 ? loginBonusCollection.Current : null;

    public void Open()
    {
        if (Calendar is { } calendar)
            StartRoutine(RewardSystem.ins.CheckAndDownloadResources(() => Show(calendar)));
        else
            ToastManager.Instance.showToast(TextTranslator.Translate("Opens with the next festival"));
    }

    protected override void OnStart()
    {
        BeginDay();
        loginBonusPopup.onClaimed.Add(ShowBadge);
        if (opensByItself && !PlayerProgressStore.IsLoginBonusShown && Calendar is { HasRewardToClaim: true } calendar)
        {
            StartRoutine(RewardSystem.ins.CheckAndDownloadResources(
                () => OpeningQueue.Instance.Add(this, Opening.Lanterns, () => PlayerProgressStore.IsLoginBonusShown ? null : Show(calendar))));
        }
    }

    protected override void OnUpdate()
    {
        if (TimeUtil.GetNow().Date != today)
            BeginDay();   // the menu was left open over midnight
    }

    private void BeginDay()
    {
        today = TimeUtil.GetNow().Date;
        Calendar?.CountLoginDay();
        PlayerProgressStore.SetLastTimeLogin(today);
        if (loginBonusPopup.Object.IsActive && Calendar is { } calendar)
            loginBonusPopup.Show(calendar);
        ShowBadge();
    }

    private void ShowBadge() => badge?.SetActive(Calendar is { HasRewardToClaim: true });

    private SceneObject Show(LoginBonusMaster calendar)
    {
        PlayerProgressStore.IsLoginBonusShown = true;
        loginBonusPopup.Show(calendar);
        return loginBonusPopup.Object;
    }
}
