namespace LanternBeat.Core;

/// <summary>Views and clicks of the game's own banners, as they are stored and sent.</summary>
public sealed class BannerCounterCollection
{
    public BannerCounter[] bannerCounters = [];
}

public sealed class BannerCounter
{
    public string bannerId = "";
    public int clicked;
    public int viewed;
}
