using Engine;
using LanternBeat.Core;

namespace LanternBeat.Content;

public enum EventRewardType
{
    MyCharacter = 0,
    Companion = 1,
    OpponentCharacter = 2,
    ArrowTheme = 3,
}

/// <summary>What a catalogue can say about an event apart from its weeks: names, difficulties, and singers and note themes as rewards.</summary>
public sealed class EventData
{
    /// <summary>Id of one of the <see cref="SongData.eventDataMasters"/>.</summary>
    public string eventId = "";
    public string eventName = "";
    public List<EventReward> listEventReward = [];
    public List<EventWeekSetting> listWeekSetting = [];

    public List<EventReward> GetWeekRewards(int weekIndex) => listEventReward.FindAll(r => r.weekIndex == weekIndex);

    public EventWeekSetting? GetWeekSetting(int weekIndex) => listWeekSetting.Find(s => s.index == weekIndex);

    /// <summary>Adds the rewards to those of the weeks, and replaces names and difficulties.</summary>
    public void AddTo(EventDataMaster master)
    {
        if (eventName.Length > 0)
            master.eventName = eventName;
        for (int i = 0; i < master.eventWeeksData.Count; i++)
        {
            var week = master.eventWeeksData[i];
            week.rewards.AddRange(GetWeekRewards(i).Select(static r => r.ToRewardData()));
            if (GetWeekSetting(i) is { } setting)
                (week.weekName, week.gameDifficultMode) = (setting.weekName.Length > 0 ? setting.weekName : week.weekName, setting.hardMode);
        }
    }
}

/// <summary>A singer or note theme that an event week gives.</summary>
public sealed class EventReward
{
    /// <summary>Index of the week in its event.</summary>
    public int weekIndex;
    public EventRewardType rewardType;
    public string rewardId = "";
    public string rewardName = "";
    public Picture? rewardIcon;
    public int number = 1;

    public RewardData ToRewardData() => new(rewardId, rewardType switch
    {
        EventRewardType.Companion => RewardType.UNLOCK_CHARACTER_COMPANION,
        EventRewardType.OpponentCharacter => RewardType.UNLOCK_CHARACTER_OP,
        EventRewardType.ArrowTheme => RewardType.UNLOCK_NOTE,
        _ => RewardType.UNLOCK_CHARACTER_PLAYER,
    }, number) { specialRewardId = rewardId, title = rewardName, icon = rewardIcon };
}

/// <summary>Name and difficulty of an event week.</summary>
public sealed class EventWeekSetting
{
    /// <summary>Index of the week in its event.</summary>
    public int index;
    public string weekName = "";
    public GameDifficultMode hardMode = GameDifficultMode.normal;
}
