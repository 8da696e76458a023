using System.Collections;
using System.Diagnostics;
using Engine;
using LanternBeat.Online;
using LanternBeat.Ui;

namespace LanternBeat.Tools;

/// <summary>Lets players write to the makers of the game.</summary>
public sealed class CustomerSupportController : Component
{
    private const float Fade = 0.5f;

    // The answer only fills in the e-mail address, which isn't worth a longer wait.
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(3);

    public SubmitEmailUI submitEmailUI;
    public SubmitFeedbackUI submitFeedbackUI;

    /// <summary>Null if the server knows nothing about the player, or doesn't answer.</summary>
    private GetUserInformationResponse? userInformation;
    private bool isUserInformationLoaded;

    /// <summary>Asks what the server knows about the player. The forms wait for the answer, but not for long.</summary>
    public void GetUserInformation()
    {
        if (!isUserInformationLoaded)
            ApplicationClient.Instance.SupporterClient.GetUserInformation(answer => Keep(answer), () => Keep(null));

        void Keep(GetUserInformationResponse? answer) => (userInformation, isUserInformationLoaded) = (answer, true);
    }

    public void ShowFeedbackScreen() => StartRoutine(ShowForm(() => submitFeedbackUI.Show(userInformation)));

    public void ShowSubmitEmailScreen() => StartRoutine(ShowForm(() => submitEmailUI.Show(userInformation)));

    protected override void OnStart() => GetUserInformation();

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
