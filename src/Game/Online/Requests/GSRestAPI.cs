using System.Collections;
using System.Text;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>
/// Asks a hosted backend by messages in JSON. Without a key there is none; what it would answer may lie as a file on the content server.
/// Key and secret are read from the remote values each time, and never logged.
/// </summary>
public sealed class GSRestAPI : SingletonComponent<GSRestAPI>
{
    public BackendStage stage = BackendStage.LIVE;

    /// <summary>Reads files instead.</summary>
    public bool isUseBackupServer;

    /// <param name="json">The message.</param>
    /// <param name="onSuccess">Gets the answer as it came.</param>
    /// <param name="onFailed">There is nobody to ask, or no answer.</param>
    /// <param name="backupObject">The file that has the answer, too.</param>
    public void GetRequest(string json, Action<string>? onSuccess, Action? onFailed, string backupObject = "")
    {
        bool isFile = isUseBackupServer && backupObject.Length > 0;
        string address = isFile ? FileAddress(backupObject) : BackendAddress();
        if (GameConfig.IS_CALL_API_REQUEST <= 0 || address.Length == 0)
            onFailed?.Invoke();
        else
            StartRoutine(Send(isFile ? "GET" : "POST", address, json, onSuccess, onFailed));
    }

    private static IEnumerator Send(string method, string address, string json, Action<string>? onSuccess, Action? onFailed)
    {
        using var transfer = new HttpTransfer(method, address, body: Encoding.UTF8.GetBytes(json), bodyType: "application/json;charset=utf-8");
        yield return transfer;
        if (transfer.Answer.IsSuccess)
        {
            onSuccess?.Invoke(Encoding.UTF8.GetString(transfer.Answer.Body));
            yield break;
        }

        Log.Warning($"Error While Sending: {transfer.Answer.Problem ?? $"{transfer.Answer.Status}"}");
        onFailed?.Invoke();
    }

    private static string FileAddress(string name) => GameConfig.CONTENT_HOST.Length == 0 ? "" : $"{GameConfig.CONTENT_HOST.TrimEnd('/')}/{name}";

    private string BackendAddress()
    {
        string key = Setting("GSKEY");
        return key.Length == 0 ? "" : $"https://{key}.{stage}.{Setting("GSDOMAIN")}/callback/{key}/{Setting("GSCREDENTIAL")}/{Setting("GSSECRET")}";
    }

    private static string Setting(string key) => RemoteConfig.GetRemoteConfigsValueAsString(key, "");
}

/// <summary>Of the hosted backend; the names are part of its address.</summary>
public enum BackendStage
{
    LIVE = 0,
    PREVIEW = 1,
}
