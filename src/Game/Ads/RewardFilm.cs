using LanternBeat.Ui;

namespace LanternBeat.Ads;

/// <summary>A short film that the player chooses to watch for something.</summary>
public static class RewardFilm
{
    /// <summary>Says what is wrong if nothing comes of it. Of two buttons pressed at once only the first has a film.</summary>
    /// <param name="onWatched">What it is watched for.</param>
    /// <param name="onMissed">There was none, or the player left early.</param>
    public static void Watch(Action onWatched, Action? onMissed = null)
    {
        if (AdsManager.Instance.IsBusy)
        {
            onMissed?.Invoke();
            return;
        }

        AdsManager.Instance.ShowRewardedAd(
            onWatched,
            () => Miss(TextTranslator.Translate("No ads or network is not available, please try again later")),
            () => Miss(TextTranslator.Translate("This ad is skipped")),
            isHideLoading: true);

        void Miss(string why)
        {
            ToastManager.Instance.showToast(why, mark: ToastMark.Warning);
            onMissed?.Invoke();
        }
    }
}
