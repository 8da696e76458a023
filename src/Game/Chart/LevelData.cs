using Engine;
using LanternBeat.Gameplay;

namespace LanternBeat.Chart;

/// <summary>The chart of one song as played: its notes, its tempos and what was found out about them.</summary>
public class LevelData : Component
{
    /// <summary>The play's copies, in the order of <see cref="boxesOriginal"/>.</summary>
    public List<BoxBaseData> boxes = [];

    /// <summary>As read, by start time.</summary>
    public List<BoxBaseData> boxesOriginal = [];

    /// <summary>Added to the scroll speed.</summary>
    public float offsetSpeed;

    /// <summary>Factor on the length of held notes.</summary>
    public int minLength;

    /// <summary>How many notes the play should expect.</summary>
    public int numNote;

    /// <summary>The tempo at the start.</summary>
    public int bpm;

    /// <summary>Seconds.</summary>
    public float startTime;

    public float endTime;

    /// <summary>The pitch that the player's notes have on average.</summary>
    public int averagePlayerMidi;

    public int averageOpMidi;

    /// <summary>What the file said, for charts in sections.</summary>
    public LevelSong? level;

    /// <summary>The stage that the chart was loaded for.</summary>
    public MapData? mapData;

    public List<BPMInfo> listBPMChanged = [];

    /// <summary>Seconds.</summary>
    public float TimePerBeat => 60f / bpm;

    /// <summary>Loads a song's chart for the current difficulty.</summary>
    /// <param name="songId">Of the song that is played.</param>
    /// <param name="chartName">The name of its file.</param>
    /// <param name="stage">It may bring charts of its own.</param>
    /// <returns>False if there is no chart that could be played; the scene then changes to the home screen.</returns>
    public bool Init(string songId, string chartName, MapData? stage) => throw new NotImplementedException();

    /// <summary>Loads a chart that a stage brings along, such as that of its voices.</summary>
    public bool Init(TextAsset chart) => throw new NotImplementedException();

    /// <summary>Reads a flat chart.</summary>
    public virtual void LoadV1(string text) => throw new NotImplementedException();

    /// <summary>Reads a chart in sections; gives null if the text is none.</summary>
    public virtual LevelSong? LoadV2(string text) => throw new NotImplementedException();

    /// <summary>Makes the notes ready for the current play. Runs again when the remapping rules change.</summary>
    public virtual void ProcessData() => throw new NotImplementedException();

    public float BpmByTime(float time) => throw new NotImplementedException();

    /// <summary>The notes that have come due since the last call.</summary>
    public List<BoxBaseData> GetNextNote(float time) => throw new NotImplementedException();

    public static List<BoxBaseData> GetNextBoxsByTag(List<BoxBaseData> list, string tag, int fromIndex, int maxCount) => throw new NotImplementedException();

    /// <summary>The average gap between playable notes in seconds.</summary>
    public float CalculateAvarageTimeBetweenTwoNote() => throw new NotImplementedException();

    /// <summary>Marks the notes that stand for others hit together with them.</summary>
    public void SetupNoteMainOrSub() => throw new NotImplementedException();

    public void SetupTurnInfo() => throw new NotImplementedException();

    /// <summary>Finds the drawing order of notes that overlap at this speed.</summary>
    /// <param name="speed">World units a second.</param>
    public void CalculateOffsetSortingOrderForEachNote(float speed) => throw new NotImplementedException();

    /// <summary>Gives the notes of this voice chart to the singers of the song's notes.</summary>
    public void PrepareVoiceData(LevelData songChart, MapData stage) => throw new NotImplementedException();

    /// <summary>Puts notes into lanes by their pitch.</summary>
    public void CaculateMidi() => throw new NotImplementedException();
}
