using System.Collections;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>Base of all that speaks to a server for the game.</summary>
/// <param name="host">Runs the routines.</param>
public abstract class ApiClientBase(Component host)
{
    private static bool isMissingSaid;

    /// <summary>There is an address to ask. Whether anybody answers shows later.</summary>
    public static bool HasServer => GameConfig.IS_CALL_API_REQUEST > 0 && GameConfig.CONTENT_HOST.Length > 0;

    protected Component Host { get; } = host;

    protected IHttpClient Http { get; } = new AppHttpClient();

    // Asked for each time and kept nowhere else: whoever knows it can speak to the server.
    private static Dictionary<string, string> Headers => new() { ["cloudToken"] = RemoteConfig.GetRemoteConfigsValueAsString("CLOUDTOKEN", "") };

    /// <param name="path">Below the server's address.</param>
    /// <param name="queries">In the order in which they are sent.</param>
    /// <param name="onSuccess">Gets what the server has answered.</param>
    /// <param name="onFailed">It refused, didn't answer, or said what nobody can read.</param>
    protected void Get<T>(string path, Dictionary<string, string> queries, Action<T>? onSuccess, Action? onFailed) where T : class =>
        SendRequest(Http.Get(AddressOf(path), Headers, queries), onSuccess, onFailed);

    /// <inheritdoc cref="Get"/>
    protected void Post<T>(string path, object body, Action<T>? onSuccess, Action? onFailed) where T : class =>
        SendRequest(Http.Post(AddressOf(path), body, Headers), onSuccess, onFailed);

    /// <summary>One of the two is always called: at once if there is nobody to ask.</summary>
    protected void SendRequest<T>(IEnumerator operation, Action<T>? onSuccess, Action? onFailed) where T : class
    {
        if (HasServer)
        {
            Host.StartRoutine(Report());
            return;
        }

        if (!isMissingSaid)
            Log.Info("There is no server: boards, backups and support have to wait for one.");
        isMissingSaid = true;
        onFailed?.Invoke();

        IEnumerator Report()
        {
            T? answer = null;
            foreach (object? value in operation)
            {
                if (value is HttpClientResponse response)
                    answer = Read<T>(response);
                else if (value is DownloadErrorResult error)
                    Log.Error(error.message);
                yield return value;
            }

            if (answer is null)
                onFailed?.Invoke();
            else
                onSuccess?.Invoke(answer);
        }
    }

    private static string AddressOf(string path) => GameConfig.CONTENT_HOST.TrimEnd('/') + path;

    private static T? Read<T>(HttpClientResponse response) where T : class
    {
        if (response.IsSuccess)
            return GameUtils.FromJson<T>(response.Text, "The server's answer");
        Log.Error($"The server refuses: {response.status}");
        return null;
    }
}
