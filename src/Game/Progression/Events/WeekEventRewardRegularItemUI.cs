/*
 * Fills one row with the rewards of an event week and lets the player claim them. SetData must run
 * first, because Claim uses the event and week it stores. Both end in UpdateReceivedRewardStatus,
 * which works out IsClaimable and sets the button, markers and colour to match.
 */
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;

namespace LanternBeat.Progression;

/// <summary>The rewards of an event week. When the week is finished, a tap claims them.</summary>
public sealed class WeekEventRewardRegularItemUI : Component
{
    private static readonly Colour Waiting = new(1, 235f / 255, 4f / 255), Taken = new(0.5f, 0.5f, 0.5f);

    public Image bg;
    public Button claim;

    /// <summary>Shown while the rewards can be claimed.</summary>
    public SceneObject gWaiting;
    public SceneObject gFinished;
    public SceneObject gNext;
    public SceneObject tRewardHolder;

    /// <summary>Template of a reward: a picture with the amount below it.</summary>
    public SceneObject gPrefabRewardItem;

    private string eventId = "";
    private int index;
    private EventWeekData week;

    public bool IsClaimable { get; private set; }

    /// <summary>
    /// Call it once per row: each reward adds a clone to the holder, and earlier clones stay.
    /// </summary>
    public void SetData(string eventId, int index, int count, EventWeekData week)
    {
        (this.eventId, this.index, this.week) = (eventId, index, week);
        // Only weeks before the current one are completed: with currentWeek 2, rows 0 and 1 are,
        // row 2 isn't.
        UpdateReceivedRewardStatus(index < LevelController.ins.currentWeek, PlayerProgressStore.IsEventRewardReceived(eventId, week.weekId));
        gNext.SetActive(index < count - 1);
        foreach (var reward in week.rewards)
        {
            var item = gPrefabRewardItem.Clone(tRewardHolder);
            item.Need<Image>().picture = reward.Icon;
            item.Find<Text>()!.Set($"x{reward.num}");
        }
    }

    public void Claim()
    {
        // Keeps a second tap from paying the rewards again, since the update below clears
        // IsClaimable.
        if (!IsClaimable)
            return;
        EventController.HandleReceiveReward(eventId, week);
        AnalyticsLog.ReportEvent($"Event:{eventId}:receive_reward_week_{index}");
        UpdateReceivedRewardStatus(completed: true, received: true);
    }

    public void UpdateReceivedRewardStatus(bool completed, bool received)
    {
        IsClaimable = completed && !received;
        claim.Enabled = IsClaimable;
        gWaiting.SetActive(IsClaimable);
        gFinished.SetActive(received);
        // A week received earlier but not completed in this run stays white, though gFinished is
        // shown.
        bg.tint = IsClaimable ? Waiting : completed ? Taken : Colour.White;
    }
}
