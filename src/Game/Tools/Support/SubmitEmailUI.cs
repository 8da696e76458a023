/*
 * Sends the player's e-mail address to subscribe to news. OnSubmitEmail turns down invalid and
 * already known addresses without a request, and Send passes on the rest. Answers and failed
 * requests both end in the local function End, which frees the button and closes the form only
 * after a success.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Online;
using LanternBeat.Ui;

namespace LanternBeat.Tools;

/// <summary>Lets the player subscribe to news by e-mail.</summary>
public sealed class SubmitEmailUI : Component
{
    public InputField emailInput;

    /// <summary>Disabled until the server has answered.</summary>
    public Button send;

    /// <summary>
    /// Holds the address that counts as submitted. End updates it, so a second try with the same
    /// one is refused.
    /// </summary>
    private GetUserInformationResponse? userInformation;

    public void Show(GetUserInformationResponse? userInformation)
    {
        this.userInformation = userInformation;
        SetActive(true);
        if (userInformation is { email.Length: > 0 } known)
            emailInput.Content = known.email;
    }

    public void Hide() => Object.Need<Animator>().SetTrigger("close");

    public void OnSubmitEmail()
    {
        string email = emailInput.Content.Trim();
        if (!TextUtil.IsValidEmail(email))
            Tell(TextTranslator.Translate("Please submit your correct email!"));
        else if (userInformation?.email == email)
            Tell(TextTranslator.Translate("Your email is already submitted"));
        else
            Send(email);
    }

    private void Send(string email)
    {
        // Disabled before the request starts, so that a second press can't send the address twice.
        send.Enabled = false;
        ApplicationClient.Instance.SupporterClient.FollowUs(
            new() { email = email }, this.IfHere<FollowUsResponse>(answer => End(answer.success)), this.IfHere(() => End(isDone: false)));

        void End(bool isDone)
        {
            // Comes before the check of the result, because a failure leaves early and the player
            // needs the button to try again.
            send.Enabled = true;
            if (!isDone)
            {
                ToastManager.Instance.showToast(TextTranslator.Translate("Submit failed, please try again!"), mark: ToastMark.Error);
                return;
            }

            (userInformation ??= new()).email = email;
            ToastManager.Instance.showToast(TextTranslator.Translate("Success!"), mark: ToastMark.Success);
            Hide();
        }
    }

    private static void Tell(string text) => ToastManager.Instance.showToast(text, mark: ToastMark.Warning);
}
