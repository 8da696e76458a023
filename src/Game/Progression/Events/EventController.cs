using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>The screen of an event. It lists the weeks with their rewards and starts the next one.</summary>
public sealed class EventController : SceneController
{
    private const float ScrollSeconds = 2;

    public SceneObject tListHolder;
    public WeekEventRegularItemUI gWeekItem;
    public WeekEventRewardRegularItemUI gRewardItem;
    public Text txtName;
    public ScrollView scrollbar;

    private readonly List<WeekEventRegularItemUI> weekRows = [];
    private readonly List<WeekEventRewardRegularItemUI> rewardRows = [];
    private EventDataMaster eventMaster;
    private bool isLeaving;

    /// <summary>Id under which the progress of the event is stored.</summary>
    private static string EventId => PlaySetup.Current.EventId;

    /// <summary>Gives the rewards of a week and marks them as received in the same frame, so that both are stored or neither is.</summary>
    /// <param name="reason">What they are given for, if the screen doesn't show it.</param>
    public static void HandleReceiveReward(string eventId, EventWeekData week, string reason = "")
    {
        if (PlayerProgressStore.IsEventRewardReceived(eventId, week.weekId))
            return;
        PlayerProgressStore.SetEventRewardReceived(eventId, week.weekId, true);
        RewardSystem.ins.HandleReceivedRewards(week.rewards, reason: reason);
    }

    /// <summary>Claims the rewards of the last week if they are still waiting. Otherwise starts the next week.</summary>
    public void OnClickNext()
    {
        var weeks = eventMaster.eventWeeksData;
        int cleared = LevelController.ins.currentWeek;
        if (rewardRows.Find(row => row.IsClaimable) is { } waiting)
        {
            waiting.Claim();
            return;
        }

        if (isLeaving || weeks.Count == 0)
            return;
        if (cleared >= weeks.Count)
            LevelController.ins.currentWeek = cleared = 0;   // all weeks are done, so the event starts again
        if (LevelController.ins.GetWeekSong(weeks[cleared].weekId) is not [var first, ..])
            return;
        isLeaving = true;
        PlayGate.Start(new(first.id) { Mode = GameMode.EventMode, Difficulty = weeks[cleared].gameDifficultMode, EventId = EventId });
        AnalyticsLog.ReportEvent($"Event:{EventId}:play_week_{cleared}");
    }

    public void OnClickQuit()
    {
        if (isLeaving)
            return;
        isLeaving = true;
        LevelController.ins.QuitEventMode();
        LoadScene(SCENE_MODE_SELECT);
    }

    protected override void OnStart()
    {
        base.OnStart();
        var events = LevelController.ins.eventService;
        bool isBack = EventId.Length > 0;   // players who come back from a song stay in their event, even if it has ended meanwhile
        if (!isBack && (events.GetActiveEventById(events.SelectedEvent?.eventId ?? "") ?? events.GetActiveEventByType(EventType.REGULAR)) is { } running)
            events.SelectEvent(running.eventId);
        if (events.SelectedEvent is not { } selected)
        {
            Log.Error("Event data null error");
            ChangeScene(SCENE_MODE_SELECT);
            return;
        }

        eventMaster = selected;
        LevelController.ins.EnterEventMode();
        GiveWhatWasLeft(selected);
        txtName.Set(TextTranslator.Translate(selected.eventName).ToUpperInvariant());
        BuildWeekList();
        scrollbar.ScrollTo((float)LevelController.ins.currentWeek / Math.Max(1, selected.eventWeeksData.Count), ScrollSeconds);
    }

    /// <summary>Gives the rewards that the player has won before the event began anew, but hasn't claimed.</summary>
    private static void GiveWhatWasLeft(EventDataMaster selected)
    {
        foreach (string run in selected.EarlierRunIds)
            foreach (var week in selected.eventWeeksData.Take(DataStores.Instance.ProfileStore.GetFinishedWeeks(run)))
                if (PlayerProgressStore.GetHighScore(GameMode.EventMode, $"{run}week-{week.weekId}") > 0)   // the event may have had other weeks then
                    HandleReceiveReward(run, week, TextTranslator.Translate(selected.eventName));
    }

    private void BuildWeekList()
    {
        var weeks = eventMaster.eventWeeksData;
        for (int i = 0; i < weeks.Count; i++)
        {
            var row = gWeekItem.Object.Clone(tListHolder).Need<WeekEventRegularItemUI>();
            row.SetData(i, weeks.Count, weeks[i]);
            weekRows.Add(row);
            if (weeks[i].rewards.Count == 0)
                continue;
            var reward = gRewardItem.Object.Clone(tListHolder).Need<WeekEventRewardRegularItemUI>();
            reward.SetData(EventId, i, weeks.Count, weeks[i]);
            rewardRows.Add(reward);
        }
    }
}
