using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;

namespace LanternBeat.Online;

/// <summary>Moves the player's progress to the server, and back to this or another computer.</summary>
public sealed class BackupClient(Component host) : ApiClientBase(host)
{
    private const string Path = "/clientData";

    /// <param name="id">Opens the progress to whoever knows it, so it is never written down.</param>
    /// <param name="onSuccess">The progress has left.</param>
    /// <param name="onFailed">It is all still here.</param>
    /// <param name="staysHere">The server only gets a copy.</param>
    public void Backup(string id, Action<GeneralResponse>? onSuccess = null, Action? onFailed = null, bool staysHere = false)
    {
        var request = new BackupDataCollection(id);
        Post<GeneralResponse>(Path + "/backup", request, answer =>
        {
            if (!answer.success)
            {
                onFailed?.Invoke();
                return;
            }

            if (!staysHere)
            {
                ProgressKeys.Leave(request.backupDatas);
                LevelController.ins?.BeginAnew();
            }

            onSuccess?.Invoke(answer);
        }, onFailed);
    }

    /// <inheritdoc cref="Backup"/>
    public void Restore(string id, Action onSuccess, Action onFailed) => Get<RestoreDataResponse>(
        Path + "/restore",
        new() { ["backupDataId"] = id, ["deviceId"] = DataStores.Instance.ProfileStore.GetDeviceId(), ["os"] = ExtendedRequest.Os },
        answer =>
        {
            if (!ProgressKeys.Restore(answer.BackupDatas))
            {
                onFailed();
                return;
            }

            LevelController.ins?.BeginAnew();
            onSuccess();
        }, onFailed);
}

/// <summary>All progress, on its way to the server.</summary>
public sealed class BackupDataCollection(string backupDataId) : ExtendedRequest
{
    public List<BackupData> backupDatas = ProgressKeys.Collect();
    public string backupDataId = backupDataId;
}

public sealed class RestoreDataResponse
{
    public List<BackupData> backupDatas = [];

    public List<BackupData> BackupDatas => backupDatas;
}
