namespace LanternBeat.Core;

/// <summary>The game's own banners, as the backend sends them and as they are cached.</summary>
public class CloudAdsBannerCollection
{
    public RawCloudAdsBanner[] banners = [];
    public string[] bannerOrders = [];
    public string savedDate = StoredDate.WriteStamp(DateTime.UtcNow);

    public virtual bool Expired => savedDate.Length > 0 && StoredDate.IsExpired(savedDate, GameConfig.CLOUD_ADS_BANNER_EXPIRED_HOURS);
}

/// <summary>Stands for an empty cache. It counts as expired, so that new banners are fetched.</summary>
public sealed class ExpiredCloudAdsBannerCollection : CloudAdsBannerCollection
{
    public override bool Expired => true;
}
