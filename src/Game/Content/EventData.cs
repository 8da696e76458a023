using Engine;
using LanternBeat.Core;

namespace LanternBeat.Content;

// The event model before EventDataMaster. Catalogues may still carry it; nothing grants its rewards.
public enum EventRewardType
{
    MyCharacter = 0,
    Companion = 1,
    OpponentCharacter = 2,
    ArrowTheme = 3,
}

public sealed class EventData
{
    public string eventId = "";
    public string eventName = "";
    public List<EventReward> listEventReward = [];
    public List<EventWeekSetting> listWeekSetting = [];
}

public sealed class EventWeekSetting
{
    public int index;
    public string weekName = "";
    public GameDifficultMode hardMode;
}

public sealed class EventReward
{
    public int weekIndex;
    public EventRewardType rewardType;
    public string rewardId = "";
    public string rewardName = "";
    public Picture? rewardIcon;
    public int number = 1;
}
