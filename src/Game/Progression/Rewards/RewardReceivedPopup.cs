using Engine;
using LanternBeat.Core;

namespace LanternBeat.Progression;

/// <summary>Shows one thing that the player has been given.</summary>
public sealed class RewardReceivedPopup : Component
{
    public Image rewardIcon;
    public Text rewardText;
    public Text numText;
    public Text guideText;

    /// <summary>The icon with its number.</summary>
    public SceneObject container;
    public Animator sheet;

    public bool IsShown { get; private set; }

    /// <summary>Only words.</summary>
    public void ShowRewardPopup(string text) => Show(text, null, "", "");

    public void ShowRewardPopup(Picture? icon, string amount, string guide) => Show("", icon, amount, guide);

    public void Hide()
    {
        if (!IsShown)
            return;
        IsShown = false;
        sheet.SetTrigger("close");
        RewardSystem.ins.ShowRewardReceivedPopup();
    }

    private void Show(string text, Picture? icon, string amount, string guide)
    {
        if (sheet.Object.IsActive)
            sheet.Play("Rest");   // the one before was just leaving
        container.SetActive(text.Length == 0);
        rewardIcon.picture = icon ?? rewardIcon.picture;
        rewardText.Set(text);
        numText.Set(amount);
        guideText.Set(guide);
        IsShown = true;
        sheet.SetActive(true);
        AudioManager2.Instance.PlaySFX("popup-open");
    }
}
