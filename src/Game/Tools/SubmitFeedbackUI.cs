/*
 * Sends a player's feedback with its type and an e-mail address. OnCreate fills the list of types,
 * Show opens the form, and OnSubmitFeedback checks the address first and then the text, so one
 * message is shown at a time. The form closes only when OnAnswer gets a success.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Online;
using LanternBeat.Ui;

namespace LanternBeat.Tools;

/// <summary>Takes what a player has to say.</summary>
public sealed class SubmitFeedbackUI : Component
{
    public InputField emailInput;
    public InputField feedbackInput;

    /// <summary>One choice for each <see cref="FeedbackType"/>.</summary>
    public DropDown feedbackType;

    public void Show(GetUserInformationResponse? userInformation)
    {
        SetActive(true);
        if (userInformation is { email.Length: > 0 } known)
            emailInput.Content = known.email;
    }

    public void Hide() => Object.Need<Animator>().SetTrigger("close");

    public void OnSubmitFeedback()
    {
        // Only the address is trimmed; the feedback is sent just as it was typed.
        string email = emailInput.Content.Trim();
        if (!TextUtil.IsValidEmail(email))
            Tell(TextTranslator.Translate("Please submit your correct email!"), ToastMark.Warning);
        else if (string.IsNullOrWhiteSpace(feedbackInput.Content))
            Tell(TextTranslator.Translate("Please input your feedback!"), ToastMark.Warning);
        else
            ApplicationClient.Instance.SupporterClient.SendFeedback(
                new() { feedback = new() { Type = (FeedbackType)feedbackType.chosen, Content = feedbackInput.Content, Email = email } },
                this.IfHere<SendFeedbackResponse>(OnAnswer),
                this.IfHere(static () => Tell(TextTranslator.Translate("Submit feedback failed, please try again!"), ToastMark.Error)));
    }

    /// <summary>
    /// The index of the choice is cast to FeedbackType when sending, so the enum's values must run
    /// from 0 without gaps. The choice at index 1 is sent as the value 1.
    /// </summary>
    protected override void OnCreate() =>
        feedbackType.options = [.. Enum.GetNames<FeedbackType>().Select(static name => new DropDownOption { text = TextTranslator.Translate(name) })];

    private void OnAnswer(SendFeedbackResponse answer)
    {
        // The form stays open with its text, so the player can try again.
        if (!answer.success)
        {
            Tell(TextTranslator.Translate(answer.message), ToastMark.Error);
            return;
        }

        // The address is left for the next time.
        feedbackInput.Content = "";
        Tell(TextTranslator.Translate("Success!"), ToastMark.Success);
        Hide();
    }

    private static void Tell(string text, ToastMark mark) => ToastManager.Instance.showToast(text, mark: mark);
}
