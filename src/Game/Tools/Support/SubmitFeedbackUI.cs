/*
 * Collects an e-mail address and a message, checks them, sends them to the server and reports the
 * result as a toast. OnSubmitFeedback stops at the first input that fails and otherwise hands over
 * to Send. The answer and the failure callback both end in the local function End, which closes
 * the form only after success.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Online;
using LanternBeat.Ui;

namespace LanternBeat.Tools;

/// <summary>Lets the player write to the makers of the game.</summary>
public sealed class SubmitFeedbackUI : Component
{
    public InputField emailInput;
    public InputField feedbackInput;

    /// <summary>One choice for each <see cref="FeedbackType"/>.</summary>
    public DropDown feedbackType;

    /// <summary>Disabled until the server has answered.</summary>
    public Button send;

    public void Show(GetUserInformationResponse? userInformation)
    {
        SetActive(true);
        // Without a known address the field keeps what it already holds.
        if (userInformation is { email.Length: > 0 } known)
            emailInput.Content = known.email;
    }

    public void Hide() => Object.Need<Animator>().SetTrigger("close");

    public void OnSubmitFeedback()
    {
        string email = emailInput.Content.Trim();
        if (!TextUtil.IsValidEmail(email))
            Tell(TextTranslator.Translate("Please submit your correct email!"), ToastMark.Warning);
        else if (string.IsNullOrWhiteSpace(feedbackInput.Content))
            Tell(TextTranslator.Translate("Please input your feedback!"), ToastMark.Warning);
        else
            Send(new() { Type = (FeedbackType)feedbackType.chosen, Content = feedbackInput.Content, Email = email });
    }

    /// <summary>
    /// OnSubmitFeedback casts the chosen index straight to FeedbackType, so the order of these
    /// names must match the numeric values, counted from 0 without gaps.
    /// </summary>
    protected override void OnCreate() =>
        feedbackType.options = [.. Enum.GetNames<FeedbackType>().Select(static name => new DropDownOption { text = TextTranslator.Translate(name) })];

    private void Send(Feedback feedback)
    {
        // Stops a second click from sending the same feedback again while the request runs.
        send.Enabled = false;
        ApplicationClient.Instance.SupporterClient.SendFeedback(
            new() { feedback = feedback },
            this.IfHere<SendFeedbackResponse>(answer => End(answer.success, answer.message)), this.IfHere(() => End(isDone: false)));

        void End(bool isDone, string why = "")
        {
            send.Enabled = true;
            if (!isDone)
            {
                // The failure callback passes no reason, so the general text is shown for it.
                Tell(why.Length > 0 ? TextTranslator.Translate(why) : TextTranslator.Translate("Submit feedback failed, please try again!"), ToastMark.Error);
                return;
            }

            // Only the message is cleared; the address stays for the next one.
            feedbackInput.Content = "";
            Tell(TextTranslator.Translate("Success!"), ToastMark.Success);
            Hide();
        }
    }

    private static void Tell(string text, ToastMark mark) => ToastManager.Instance.showToast(text, mark: mark);
}
