using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>Shows one thing that the player has been given. Coins fly into the counter, where there is one.</summary>
public sealed class RewardReceivedPopup : Component
{
    // More would take longer than anybody likes to watch.
    private const int MostCoins = 10;

    public Image rewardIcon;
    public Text rewardText;
    public Text numText;
    public Text guideText;

    /// <summary>The icon with its number.</summary>
    public SceneObject container;
    public Animator sheet;
    public CoinAnimationController coins;

    /// <summary>They go to the counter when the popup closes.</summary>
    public int CoinsToFly { get; private set; }

    public bool IsShown { get; private set; }

    /// <summary>Only words.</summary>
    public void ShowRewardPopup(string text) => Show(text, null, "", "");

    public void ShowRewardPopup(Picture? icon, string amount, string guide) => Show("", icon, amount, guide);

    /// <summary>Once it is closed, so many coins fly.</summary>
    public void SetCoins(int count) => CoinsToFly = count;

    public void Hide()
    {
        if (!IsShown)
            return;
        IsShown = false;
        sheet.SetTrigger("close");
        if (CoinsToFly > 0 && PlayerInfoController.Instance.Seen is { } counter)
            coins.PlayAnimation(rewardIcon.Object.Position, counter.Object.Position, Math.Min(CoinsToFly, MostCoins));
        CoinsToFly = 0;
        PlayerInfoController.Instance.UpdatePlayerInfo();
        RewardSystem.ins.ShowRewardReceivedPopup();
    }

    private void Show(string text, Picture? icon, string amount, string guide)
    {
        if (sheet.Object.IsActive)
            sheet.Play("Open");   // after the one before
        container.SetActive(text.Length == 0);
        rewardIcon.picture = icon ?? rewardIcon.picture;
        foreach (var (place, words) in (ReadOnlySpan<(Text, string)>)[(rewardText, text), (numText, amount), (guideText, guide)])
        {
            place.Set(words);
            place.SetActive(words.Length > 0);
        }

        IsShown = true;
        sheet.SetActive(true);
        AudioManager2.Instance.PlaySFX("popup-open");
    }
}
