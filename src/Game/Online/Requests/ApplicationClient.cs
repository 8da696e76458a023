/*
 * Hands out one shared client per service and passes itself to each as its host. The properties
 * fill their fields on first use and return the same object afterwards, so state inside a client
 * holds for all callers, such as the flag with which AdsBannerClient blocks a second submission.
 * Only the leaderboard registry is created at once.
 */
using LanternBeat.Content;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>Gives access to the clients for all services. Each is created when it is first needed.</summary>
public sealed class ApplicationClient : Singleton<ApplicationClient>
{
    private FileDownloadClient? fileDownloaderClient;
    private SupporterClient? supporterClient;
    private BackupUrlDownloadClient? assetClient;
    private AdsBannerClient? adsBannerClient;
    private BackupClient? backupClient;
    private LeaderboardClient? leaderboardClient;

    public IFileDownloadClient FileDownloaderClient => fileDownloaderClient ??= new(this);

    public SupporterClient SupporterClient => supporterClient ??= new(this);

    public IBackupUrlDownloadClient AssetClient => assetClient ??= new(this);

    public AdsBannerClient AdsBannerClient => adsBannerClient ??= new(this);

    public BackupClient BackupClient => backupClient ??= new(this);

    public LeaderboardClient LeaderboardClient => leaderboardClient ??= new(this);

    public LeaderboardCacheRegistry Leaderboards { get; } = new();
}
