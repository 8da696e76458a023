using System.Globalization;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Result of a play: what was played, when, and how well.</summary>
public class PlayResultRecord
{
    private readonly List<int> pressedLanes = [];
    private GameMode gameMode;

    /// <summary>Setup with which the play was started, including boosts.</summary>
    public PlaySetup Setup
    {
        get;
        set => (field, HadRisingNotes) = (value, value.HasRisingNotes);
    } = new("");

    /// <summary>Whether notes rose. The settings can ask for another direction since.</summary>
    public bool HadRisingNotes { get; private set; }

    public string SongId { get; set; } = "";
    public int Week { get; set; }
    public string WeekId { get; set; } = "";
    public GameDifficultMode Difficulty { get; set; }
    public bool IsClearWeek { get; set; }
    public bool IsTryWeek { get; set; }

    public int Score { get; set; }
    public int PerfectCount { get; set; }
    public int GoodCount { get; set; }
    public int CoolCount { get; set; }
    public int BadCount { get; set; }
    public int MissCount { get; set; }
    public float Accuracy { get; set; }

    /// <summary>Stars won in the play, from 0 to 3. Always 0 in modes without stars.</summary>
    public int Stars { get; set; }

    /// <summary>From 1, the best, to 99, the worst.</summary>
    public int TopPercent { get; set; }

    /// <summary>How far the player got in the part of the song that was played, and how long that is.</summary>
    public float SungSeconds { get; set; }
    public float SongSeconds { get; set; }

    public DateTime Date { get; set; }
    public bool IsWin { get; set; } = true;

    public virtual GameMode GameMode => gameMode;

    public int DistinctLaneCount => pressedLanes.Count;

    public void SetGameMode(GameMode mode) => gameMode = mode;

    public void AddPressedLane(int lane)
    {
        if (!pressedLanes.Contains(lane))
            pressedLanes.Add(lane);
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"accuracy: {Accuracy}, miss {MissCount}, rating {TopPercent}, date {Date}, difficulty {Difficulty}, week {Week}, game mode {GameMode}, clear week {IsClearWeek}, song id {SongId}, pressed lane {DistinctLaneCount}, try week {IsTryWeek}");
}
