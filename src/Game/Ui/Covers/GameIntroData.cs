namespace LanternBeat.Ui;

/// <summary>An intro video, and the part of it that is shown, in seconds.</summary>
public sealed record GameIntroData
{
    public string url = "";
    public int startTime;
    public int endTime;
}
