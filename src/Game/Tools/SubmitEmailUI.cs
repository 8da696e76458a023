/*
 * Takes an e-mail address and sends it to the server. Show fills in the address that is already
 * known, OnSubmitEmail checks the input before any request, and the form closes only after a
 * successful answer.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Online;
using LanternBeat.Ui;

namespace LanternBeat.Tools;

/// <summary>Takes an address for news.</summary>
public sealed class SubmitEmailUI : Component
{
    public InputField emailInput;

    /// <summary>
    /// Gets the new address after a success, so that sending the same one again is turned down
    /// without a request.
    /// </summary>
    private GetUserInformationResponse? userInformation;

    public void Show(GetUserInformationResponse? userInformation)
    {
        this.userInformation = userInformation;
        SetActive(true);
        // Without a known address the field keeps what it held.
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
            ApplicationClient.Instance.SupporterClient.FollowUs(new() { email = email }, this.IfHere<FollowUsResponse>(OnAnswer), this.IfHere(OnFailed));

        // Uses the address as it was sent, even if the field has been edited since.
        void OnAnswer(FollowUsResponse answer)
        {
            // A request can arrive and still be refused, which is treated like one that failed.
            if (!answer.success)
            {
                OnFailed();
                return;
            }

            (userInformation ??= new()).email = email;
            ToastManager.Instance.showToast(TextTranslator.Translate("Success!"), mark: ToastMark.Success);
            Hide();
        }
    }

    private static void OnFailed() => ToastManager.Instance.showToast(TextTranslator.Translate("Submit failed, please try again!"), mark: ToastMark.Error);

    private static void Tell(string text) => ToastManager.Instance.showToast(text, mark: ToastMark.Warning);
}
