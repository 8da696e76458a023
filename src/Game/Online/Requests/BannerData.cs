namespace LanternBeat.Online;

/// <summary>A house banner, as it comes from the backend or the remote configuration.</summary>
public sealed class BannerData
{
    /// <summary>The game that the banner is for. "Android" stands for all games.</summary>
    public string gameId = "";

    /// <summary>The place that the banner fills.</summary>
    public string adsId = "";
    public string url = "";
    public string imageUrl = "";
    public string bgUrl = "";
    public string text = "";

    /// <summary>Singer of the week that the banner announces, or beside which it is shown.</summary>
    public string week = "";
}

public sealed class BannerDataList
{
    public List<BannerData> list = [];
}
