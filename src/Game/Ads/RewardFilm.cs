using Engine;
using LanternBeat.Ui;

namespace LanternBeat.Ads;

/// <summary>Shows an ad that the player chooses to watch for something.</summary>
public static class RewardFilm
{
    /// <summary>
    /// Shows a rewarded ad. If nothing comes of it, the player is told why. While
    /// another ad is shown, only <paramref name="onMissed"/> is called.
    /// </summary>
    /// <param name="onWatched">Called when the reward is earned.</param>
    /// <param name="onMissed">Called if there was no ad or the player left early.</param>
    public static void Watch(Action onWatched, Action? onMissed = null)
    {
        if (AdsManager.Instance.IsBusy)
        {
            onMissed?.Invoke();
            return;
        }

        AdsManager.Instance.ShowRewardedAd(
            onWatched,
            () =>
            {
                Log.Info("No ads avaiable now");
                Miss(TextTranslator.Translate("No ads or network is not available, please try again later"));
            },
            () => Miss(TextTranslator.Translate("This ad is skipped")),
            isHideLoading: true);

        void Miss(string why)
        {
            ToastManager.Instance.showToast(why, mark: ToastMark.Warning);
            onMissed?.Invoke();
        }
    }
}
