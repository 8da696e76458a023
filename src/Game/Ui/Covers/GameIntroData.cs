namespace LanternBeat.Ui;

/// <summary>An intro video, and the seconds of it that are shown.</summary>
public sealed record GameIntroData
{
    public string url = "";
    public int startTime;
    public int endTime;
}
