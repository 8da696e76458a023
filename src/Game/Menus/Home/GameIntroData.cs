namespace LanternBeat.Menus;

/// <summary>An intro video, and the part of it that is shown, in seconds.</summary>
public sealed record GameIntroData
{
    /// <summary>Path or address of the video.</summary>
    public string url = "";

    public int startTime;
    public int endTime;
}
