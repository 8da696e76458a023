using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>Asks now and then whether the player likes the game, and offers to rate it in the store.</summary>
public sealed class RatePopup : Popup
{
    public const string enjoy = "Do you like the game?";
    public const string like = "That makes us happy! Would you rate it on its store page?";

    private const string RatedKey = "Rated";

    public Text status;
    public Button btnYes;
    public Button btnNo;

    /// <summary>Whether the game has been rated, or there is no store for it.</summary>
    private static bool IsDone => Preferences.GetInt(RatedKey) == 1 || !Application.IsLink(GameConfig.GAME_URL);

    /// <summary>Shows the popup with a chance of one in three, unless the game has been rated. Returns whether it is shown.</summary>
    public bool RandomShow()
    {
        Log.Info($" Is rate {Preferences.GetInt(RatedKey) == 1}");
        if (IsDone || Dice.Next(3) != 0)
            return false;
        ShowLikeQuestion();
        showPopup();
        return true;
    }

    public void ShowLikeQuestion() => Ask(enjoy, "Yes", ShowLike, "No", NotRate);

    public void ShowLike()
    {
        Ask(like, "Rate", RateNow, "Later", RemindLater);
        ReShow();
    }

    public void RateNow()
    {
        hidePopup();
        if (Device.Current.AskForReview() || Application.OpenLink(GameConfig.GAME_URL))
            Preferences.SetInt(RatedKey, 1);
    }

    public void RemindLater() => hidePopup();

    public void NotRate() => hidePopup();

    protected override void OnStart()
    {
        base.OnStart();
        ShowLikeQuestion();
    }

    private void Ask(string question, string yes, Action onYes, string no, Action onNo)
    {
        status.content = TextTranslator.Translate(question);
        Set(btnYes, yes, onYes);
        Set(btnNo, no, onNo);
    }

    private static void Set(Button button, string words, Action action)
    {
        GameUtils.ClearButtonListeners(button);
        button.onClick.Add(action);
        button.Object.Find<Text>()?.content = TextTranslator.Translate(words);
    }
}
