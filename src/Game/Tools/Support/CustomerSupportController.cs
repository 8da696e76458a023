using System.Collections;
using System.Diagnostics;
using Engine;
using LanternBeat.Core;
using LanternBeat.Online;
using LanternBeat.Ui;

namespace LanternBeat.Tools;

/// <summary>The ways to the makers of the game and to other players.</summary>
public sealed class CustomerSupportController : Component
{
    private const float Fade = 0.5f;

    // An address that is filled in already isn't worth more.
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(3);

    public SubmitEmailUI submitEmailUI;
    public SubmitFeedbackUI submitFeedbackUI;

    /// <summary>Buttons to other places. Those that lead nowhere aren't shown.</summary>
    public SceneObject videos, friends, clips, chat;

    /// <summary>Null if the server knows nothing of the player, or isn't there.</summary>
    private GetUserInformationResponse? userInformation;
    private bool isUserInformationLoaded;

    /// <summary>Once. The forms wait for it, but not for long.</summary>
    public void GetUserInformation()
    {
        if (!isUserInformationLoaded)
            ApplicationClient.Instance.SupporterClient.GetUserInformation(answer => Keep(answer), () => Keep(null));

        void Keep(GetUserInformationResponse? answer) => (userInformation, isUserInformationLoaded) = (answer, true);
    }

    public void ShowFeedbackScreen() => StartRoutine(ShowForm(() => submitFeedbackUI.Show(userInformation)));

    public void ShowSubmitEmailScreen() => StartRoutine(ShowForm(() => submitEmailUI.Show(userInformation)));

    public void OnClickYoutube() => Application.OpenLink(GameConfig.VIDEO_SITE_URL);

    public void OnClickFacebook() => Application.OpenLink(GameConfig.FACEBOOK_URL);

    public void OnClickTiktok() => Application.OpenLink(GameConfig.TIKTOK_URL);

    public void OnClickDiscord() => Application.OpenLink(GameConfig.DISCORD_URL);

    protected override void OnStart()
    {
        videos.SetActive(Application.IsLink(GameConfig.VIDEO_SITE_URL));
        friends.SetActive(Application.IsLink(GameConfig.FACEBOOK_URL));
        clips.SetActive(Application.IsLink(GameConfig.TIKTOK_URL));
        chat.SetActive(Application.IsLink(GameConfig.DISCORD_URL));
        GetUserInformation();
    }

    private IEnumerator ShowForm(Action show)
    {
        if (!isUserInformationLoaded)
        {
            AlphaLoading.Instance.StartLoading(Fade);
            long start = Stopwatch.GetTimestamp();
            while (!isUserInformationLoaded && Stopwatch.GetElapsedTime(start) < Patience)
                yield return null;
            AlphaLoading.Instance.EndLoading(Fade);
        }

        show();
    }
}
