namespace LanternBeat.Ui;

/// <summary>An intro video, and the part of it that is shown, in seconds.</summary>
public sealed record GameIntroData
{
    /// <summary>An asset without its extension, or the path or address of any other video.</summary>
    public string url = "";

    /// <summary>The same for landscape. If it is empty, <see cref="url"/> is shown there too.</summary>
    public string wideUrl = "";

    public int startTime;
    public int endTime;
}
