using LanternBeat.Core;

namespace LanternBeat.Progression;

/// <summary>Carries the outcome of the last play to the screens that follow.</summary>
public sealed class DataTransaction : Singleton<DataTransaction>
{
    public int songScore { get; set; }
}
