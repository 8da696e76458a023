namespace LanternBeat.Core;

/// <summary>Gives access to all stores. They keep no values in memory, so everybody sees the same ones.</summary>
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

    public HardModeStorage HardModeStore { get; } = new();
}
