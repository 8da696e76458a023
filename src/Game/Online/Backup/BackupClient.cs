using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;

namespace LanternBeat.Online;

/// <summary>Moves the player's progress to the server, and back to this or another computer.</summary>
public sealed class BackupClient(Component host) : ApiClientBase(host)
{
    private const string Path = "/clientData";

    /// <param name="id">Whoever knows it can restore the progress, so it is never logged.</param>
    /// <param name="onSuccess">Called when the server has the progress.</param>
    /// <param name="onFailed">Called after a failure, when all progress is still here.</param>
    /// <param name="staysHere">Whether the progress also stays on this computer. If not, it is moved.</param>
    /// <returns>The running request. If it is stopped, no callback is called, and the progress stays on this computer.</returns>
    public Routine? Backup(string id, Action<GeneralResponse>? onSuccess = null, Action? onFailed = null, bool staysHere = false)
    {
        var request = new BackupDataCollection(id);
        return Post<GeneralResponse>(Path + "/backup", request, answer =>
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

    /// <summary>Adds the progress of a backup to what was reached on this computer.</summary>
    /// <param name="onFailed">Called if there is no backup with this id, or no answer.</param>
    public Routine? Restore(string id, Action onSuccess, Action onFailed) => Get<RestoreDataResponse>(
        Path + "/restore",
        new() { ["backupDataId"] = id, ["deviceId"] = DataStores.Instance.ProfileStore.GetDeviceId(), ["os"] = ExtendedRequest.Os },
        answer =>
        {
            if (!ProgressKeys.Restore(WithToken(answer.BackupDatas, id)))
            {
                onFailed();
                return;
            }

            LevelController.ins?.BeginAnew();
            ScorePost.Wake();   // some scores of this computer may be higher than those of the restored player
            onSuccess();
        }, onFailed);

    /// <summary>
    /// A backup can have an id for leaderboards, but no token yet. Without the right one the server would refuse the player's scores.
    /// If the player has the same id here, the token that is here is the right one.
    /// </summary>
    private static List<BackupData> WithToken(List<BackupData> records, string id)
    {
        var player = records.Find(static r => r.key == PlayerStorage.PublicIdKey);
        bool isHere = Preferences.Has(PlayerStorage.PlayerTokenKey) && player?.data == Preferences.GetString(PlayerStorage.PublicIdKey);
        return player is null || isHere || records.Exists(static r => r.key == PlayerStorage.PlayerTokenKey)
            ? records : [.. records, new() { key = PlayerStorage.PlayerTokenKey, data = PlayerStorage.MakePlayerToken(id) }];
    }
}

/// <summary>A request that sends all progress to the server.</summary>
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
