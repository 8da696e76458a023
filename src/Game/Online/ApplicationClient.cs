using LanternBeat.Content;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>One client for each service that the game uses, made when it is first needed.</summary>
public sealed class ApplicationClient : Singleton<ApplicationClient>
{
    private FileDownloadClient? fileDownloaderClient;
    private BackupUrlDownloadClient? assetClient;

    public IFileDownloadClient FileDownloaderClient => fileDownloaderClient ??= new(this);

    public IBackupUrlDownloadClient AssetClient => assetClient ??= new(this);
}
