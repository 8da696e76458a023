using System.Collections;
using System.Text;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>
/// Sends JSON messages to a hosted backend. That exists only if there is a key for it, but its answers can also be files on the content server.
/// Key and secret are read from the remote values each time, and never logged.
/// </summary>
public sealed class GSRestAPI : SingletonComponent<GSRestAPI>
{
    public BackendStage stage = BackendStage.LIVE;

    /// <summary>Whether answers are read from files.</summary>
    public bool isUseBackupServer;

    /// <param name="onSuccess">Called with the text of the answer.</param>
    /// <param name="onFailed">Called if there is no backend, or no answer.</param>
    /// <param name="backupObject">Name of the file that contains the same answer.</param>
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
        if (transfer.Response.IsSuccess)
        {
            onSuccess?.Invoke(Encoding.UTF8.GetString(transfer.Response.Body));
            yield break;
        }

        Log.Warning($"Error While Sending: {transfer.Response.Problem ?? $"{transfer.Response.Status}"}");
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

/// <summary>Stage of the hosted backend. These names are part of its address.</summary>
public enum BackendStage
{
    LIVE = 0,
    PREVIEW = 1,
}
