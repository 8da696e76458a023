using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>Shows one thing that the player has been given. When it closes, coins fly to the counter if one is visible.</summary>
public sealed class RewardReceivedPopup : Component
{
    // More sprites would take too long.
    private const int MaxCoins = 10;

    // Seconds that each reward stays at least. A key that is pressed twice would otherwise also close the next one, before it was seen.
    private const double MinSeconds = 0.35;

    public Image rewardIcon;
    public Text rewardText;
    public Text numText;
    public Text guideText;

    /// <summary>Parent of the icon and its number.</summary>
    public SceneObject container;
    public Animator sheet;
    public CoinAnimationController coins;

    private double shownAt;

    /// <summary>Coins that fly to the counter when the popup closes.</summary>
    public int CoinsToFly { get; private set; }

    public bool IsShown { get; private set; }

    /// <summary>Shows a text without an icon.</summary>
    public void ShowRewardPopup(string text) => Show(text, null, "", "");

    public void ShowRewardPopup(Picture? icon, string amount, string guide) => Show("", icon, amount, guide);

    /// <summary>Sets how many coins fly when the popup closes.</summary>
    public void SetCoins(int count) => CoinsToFly = count;

    public void OnClickOk()
    {
        if (Time.SinceStart - shownAt >= MinSeconds)
            Hide();
    }

    public void Hide()
    {
        if (!IsShown)
            return;
        IsShown = false;
        sheet.SetTrigger("close");
        if (CoinsToFly > 0 && PlayerInfoController.Instance.Seen is { } counter)
            coins.PlayAnimation(rewardIcon.Object.Position, counter.Object.Position, Math.Min(CoinsToFly, MaxCoins));
        CoinsToFly = 0;
        PlayerInfoController.Instance.UpdatePlayerInfo();
        RewardSystem.ins.ShowRewardReceivedPopup();
    }

    private void Show(string text, Picture? icon, string amount, string guide)
    {
        if (sheet.Object.IsActive)
            sheet.Play("Open");   // again for the next reward
        container.SetActive(text.Length == 0);
        rewardIcon.picture = icon ?? rewardIcon.picture;
        foreach (var (place, words) in (ReadOnlySpan<(Text, string)>)[(rewardText, text), (numText, amount), (guideText, guide)])
        {
            place.Set(words);
            place.SetActive(words.Length > 0);
        }

        IsShown = true;
        shownAt = Time.SinceStart;
        sheet.SetActive(true);
        AudioManager2.Instance.PlaySFX("popup-open");
    }
}
