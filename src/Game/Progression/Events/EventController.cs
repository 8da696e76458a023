using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Online;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>The weeks of an event, what each brings, and the way to the next one.</summary>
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

    /// <summary>Under which its progress is kept.</summary>
    private static string EventId => LevelController.ins.eventId;

    /// <summary>Granted, marked as received and stored together.</summary>
    public static void HandleReceiveReward(string eventId, EventWeekData week)
    {
        if (PlayerProgressStore.IsEventRewardReceived(eventId, week.weekId))
            return;
        PlayerProgressStore.SetEventRewardReceived(eventId, week.weekId, true);
        RewardSystem.ins.HandleReceivedRewards(week.rewards);
    }

    /// <summary>First takes what the last week has earned; then the next one begins.</summary>
    public void OnClickNext()
    {
        var weeks = eventMaster.eventWeeksData;
        int cleared = LevelController.ins.currentWeek;
        if (rewardRows.Find(row => row.IsClaimable) is { } waiting)
        {
            waiting.Claim();
            return;
        }

        if (isLeaving)
            return;
        if (cleared >= weeks.Count)
            LevelController.ins.currentWeek = cleared = 0;   // from the beginning, for whoever likes it
        if (LevelController.ins.GetWeekSong(weeks[cleared].weekId) is not [var first, ..])
            return;
        isLeaving = true;
        Play(new(first.id) { Mode = GameMode.EventMode, Difficulty = weeks[cleared].gameDifficultMode, EventId = EventId });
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
        if (events.SelectedEvent is null && events.GetActiveEventByType(EventType.REGULAR) is { } running)
            events.SelectEvent(running.eventId);
        if (events.SelectedEvent is not { } selected)
        {
            Log.Error("Event data null error");
            ChangeScene(SCENE_MODE_SELECT);
            return;
        }

        eventMaster = selected;
        LevelController.ins.EnterEventMode();
        txtName.Set(TextTranslator.Translate(selected.eventName).ToUpperInvariant());
        BuildWeekList();
        scrollbar.ScrollTo((float)LevelController.ins.currentWeek / Math.Max(1, selected.eventWeeksData.Count), ScrollSeconds);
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
