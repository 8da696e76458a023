namespace LanternBeat.Core;

/// <summary>Where everybody finds the stores. They keep nothing themselves, so all see the same values.</summary>
public sealed class DataStores
{
    private DataStores() { }

    public static DataStores Instance { get; } = new();

    public IChallengeStorage ChallengeStore { get; } = new ChallengeStorage();

    public IAchievementStorage AchievementStore { get; } = new AchievementStorage();

    public IBannerStorage BannerCounterStore { get; } = new BannerStorage();

    public IPlayerStorage ProfileStore { get; } = new PlayerStorage();

    public IAppCacheStorage AssetCacheStore { get; } = new AppCacheStorage();

    public IFileStore FileStore { get; } = new FileHelper();

    public IntroStorage IntroStore { get; } = new();
}
