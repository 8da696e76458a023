/*
 * Shows the progress towards the next reward before the ad flow goes on, and plays the payout once
 * enough ads were counted. Show draws the state and, if the count is full, blocks Hide until
 * GrantRoutine has finished. Hide runs the stored callback, so the caller waits until the popup is
 * closed. The counts live in PlayerProgressStore and are changed by AdAccumulateRewardController,
 * which opens the popup only if at least one ad is needed and a reward exists.
 */
using System.Collections;
using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>Shows how many of the ads for the next reward have been watched.</summary>
public sealed class AdAccumulateRewardPopup : Component
{
    private const float FillSeconds = 0.5f;

    public SceneObject container;
    public Text titleTxt;
    public Image progressImg;

    /// <summary>One for each ad.</summary>
    public List<CheckBoxAnimation> checkBoxAnimations = [];
    public Image rewardIconImg;
    public Text rewardDescriptionTxt;
    public Text numRewardRemainTxt;

    private Action? onClosed;
    private bool isClosable = true;

    private static int Needed => GameConfig.NUM_AD_ACCUMULATE_PER_REWARD;

    private static int Watched => PlayerProgressStore.GetNumberAdAccumulateReward();

    private static bool IsMoreToCome => PlayerProgressStore.GetNumberTimeReceiveAdAccumulateReward() < GameConfig.NUM_REWARD_OF_AD_ACCUMULATE_PER_DAY;

    public void Show(Action then)
    {
        onClosed = then;
        isClosable = Watched < Needed;
        SetActive(true);
        container.SetActive(true);
        // A full count is drawn one short, so that GrantRoutine can tick the last box: with 3 of 3
        // ads, two boxes are ticked and the bar stands at 2/3.
        Refresh(isClosable ? Watched : Needed - 1);
        // Grant comes after Refresh because it resets the count and moves Next on. It runs before
        // the animation, so the reward doesn't depend on the animation finishing.
        if (!isClosable)
            StartRoutine(GrantRoutine(AdAccumulateRewardController.Instance.Grant()));
    }

    /// <summary>Closes the popup and continues. Does nothing while a reward is being given.</summary>
    public void Hide()
    {
        if (!isClosable || !container.IsActive)
            return;
        container.Dissolve();
        // Cleared before the call, so a callback that shows the popup again keeps its new one.
        var then = onClosed;
        onClosed = null;
        then?.Invoke();
    }

    private void Refresh(int ticked)
    {
        titleTxt.Set(TextTranslator.Translate("Thank for watching ads\nReceive an reward after {0} more ads", Needed - Watched));
        for (int i = 0; i < checkBoxAnimations.Count; i++)
        {
            checkBoxAnimations[i].SetActive(i < Needed);
            checkBoxAnimations[i].Init(i < ticked);
        }

        progressImg.fill = (float)ticked / Needed;
        var next = AdAccumulateRewardController.Instance.Next;
        rewardIconImg.picture = next.Icon;
        rewardDescriptionTxt.Set(next.Description);
        numRewardRemainTxt.Set(TextTranslator.Translate(
            "Daily limit reward\n{0}/{1}", PlayerProgressStore.GetNumberTimeReceiveAdAccumulateReward(), GameConfig.NUM_REWARD_OF_AD_ACCUMULATE_PER_DAY));
    }

    private IEnumerator GrantRoutine(List<ReceivedReward> received)
    {
        yield return Wait.RealSeconds(0.5f);
        progressImg.FillTo(1, FillSeconds);
        yield return Wait.RealSeconds(FillSeconds);
        // With fewer boxes than ads, there is no last box to tick.
        if (Needed <= checkBoxAnimations.Count)
            checkBoxAnimations[Needed - 1].Toggle();
        yield return Wait.RealSeconds(1);
        RewardSystem.ins.Announce(received);
        isClosable = true;
        // Grant has already counted this reward. Either the next one is shown from zero, or the
        // day's limit is reached and the popup closes by itself.
        if (IsMoreToCome)
            Refresh(0);
        else
            Hide();
    }
}
