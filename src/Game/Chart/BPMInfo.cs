using System.Globalization;

namespace LanternBeat.Chart;

/// <summary>Part of a song between two changes of tempo, with the steps and beats counted at its start and end.</summary>
public sealed class BPMInfo(float startTime, float endTime, int fromBpm, int toBpm)
{
    /// <summary>End of the last span, in seconds, steps or beats.</summary>
    public const int OpenEnd = 999999;

    public float startTime = startTime;
    public float endTime = endTime;
    public int fromBpm = fromBpm;
    public int toBpm = toBpm;

    /// <summary>Tempo in which steps and beats are counted throughout the span.</summary>
    public int beatBpm = toBpm;

    public int curStepAtStartTime;
    public int curBeatAtStartTime;
    public int curStepAtEndTime;
    public int curBeatAtEndTime;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"BPMInfo: startTime = {startTime}, endTime = {endTime}, fromBpm = {fromBpm}, toBpm = {toBpm}, curStepAtStartTime = {curStepAtStartTime}, curBeatAtStartTime = {curBeatAtStartTime}, curStepAtEndTime = {curStepAtEndTime}, curBeatAtEndTime = {curBeatAtEndTime}");
}
