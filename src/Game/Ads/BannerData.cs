namespace LanternBeat.Ads;

/// <summary>A house banner as the hosted backend or the remote values name it.</summary>
public sealed class BannerData
{
    /// <summary>The game it is meant for; "Android" are all.</summary>
    public string gameId = "";

    /// <summary>The place it fills.</summary>
    public string adsId = "";
    public string url = "";
    public string imageUrl = "";
    public string bgUrl = "";
    public string text = "";

    /// <summary>The singer of a week that it announces, or is shown beside.</summary>
    public string week = "";
}

public sealed class BannerDataList
{
    public List<BannerData> list = [];
}
