/*
 * Shows the feedback and email forms and opens the community links. The player's information is
 * requested at the start; a form opened before the reply waits behind the loading screen in a
 * routine, then gets the stored answer, which may be null. The links don't depend on that request.
 */
using System.Collections;
using Engine;
using LanternBeat.Core;
using LanternBeat.Online;
using LanternBeat.Ui;

namespace LanternBeat.Tools;

/// <summary>The ways to the makers of the game and to other players.</summary>
public sealed class CustomerSupportController : Component
{
    private const float Fade = 0.5f;

    public SubmitEmailUI submitEmailUI;
    public SubmitFeedbackUI submitFeedbackUI;

    /// <summary>Null if the server knows nothing of the player, or isn't there.</summary>
    private GetUserInformationResponse? userInformation;
    private bool isUserInformationLoaded;

    /// <summary>Once. The forms wait for it.</summary>
    public void GetUserInformation()
    {
        if (!isUserInformationLoaded)
            ApplicationClient.Instance.SupporterClient.GetUserInformation(answer => Keep(answer), () => Keep(null));

        // A failed request also counts as loaded, with null as the answer; otherwise the loop in
        // ShowForm would never end.
        void Keep(GetUserInformationResponse? answer) => (userInformation, isUserInformationLoaded) = (answer, true);
    }

    /// <summary>
    /// The lambda reads userInformation only after the wait, so the form gets the answer and not
    /// the earlier null.
    /// </summary>
    public void ShowFeedbackScreen() => StartRoutine(ShowForm(() => submitFeedbackUI.Show(userInformation)));

    public void ShowSubmitEmailScreen() => StartRoutine(ShowForm(() => submitEmailUI.Show(userInformation)));

    public void OnClickYoutube() => Open(GameConfig.VIDEO_SITE_URL);

    public void OnClickFacebook() => Open(GameConfig.FACEBOOK_URL);

    public void OnClickTiktok() => Open(GameConfig.TIKTOK_URL);

    public void OnClickDiscord() => Open(GameConfig.DISCORD_URL);

    private static void Open(string link)
    {
        if (!Application.OpenLink(link))
            ToastManager.Instance.showToast(TextTranslator.Translate("Opens with the next festival"));
    }

    protected override void OnStart() => GetUserInformation();

    private IEnumerator ShowForm(Action show)
    {
        // Once the answer is there, the form appears without the loading screen.
        if (!isUserInformationLoaded)
        {
            AlphaLoading.Instance.StartLoading(Fade);
            while (!isUserInformationLoaded)
                yield return null;
            AlphaLoading.Instance.EndLoading(Fade);
        }

        show();
    }
}
