using System.Collections;
using Engine;

namespace LanternBeat.Core;

/// <summary>Base class for everything that sends requests to the game's server.</summary>
/// <param name="host">Runs the requests, which are routines.</param>
public abstract class ApiClientBase(Component host)
{
    private static bool isMissingSaid;

    /// <summary>Whether there is an address for the server. It may still not answer.</summary>
    public static bool HasServer => GameConfig.IS_CALL_API_REQUEST > 0 && GameConfig.CONTENT_HOST.Length > 0;

    protected Component Host { get; } = host;

    protected IHttpClient Http { get; } = new AppHttpClient();

    // The token is read for each request and stored nowhere else, because it gives access to the server.
    protected virtual Dictionary<string, string> Headers => new() { ["cloudToken"] = RemoteConfig.GetRemoteConfigsValueAsString("CLOUDTOKEN", "") };

    /// <param name="path">Path below the server's address.</param>
    /// <param name="onFailed">Called if the server refuses, doesn't answer, or sends something that can't be read.</param>
    /// <returns>The running request, or null if there is no server. If it is stopped, no callback is called.</returns>
    protected Routine? Get<T>(string path, Dictionary<string, string> queries, Action<T>? onSuccess, Action? onFailed) where T : class =>
        SendRequest(Http.Get(AddressOf(path), Headers, queries), onSuccess, onFailed);

    /// <inheritdoc cref="Get"/>
    protected Routine? Post<T>(string path, object body, Action<T>? onSuccess, Action? onFailed) where T : class =>
        SendRequest(Http.Post(AddressOf(path), body, Headers), onSuccess, onFailed);

    /// <summary>Always calls one of the two actions. If there is no server, <paramref name="onFailed"/> is called at once.</summary>
    protected Routine? SendRequest<T>(IEnumerator<TransferResult> operation, Action<T>? onSuccess, Action? onFailed) where T : class
    {
        if (HasServer)
            return Host.StartRoutine(Report());

        if (!isMissingSaid)
            Log.Info("There is no server: boards, backups and support have to wait for one.");
        isMissingSaid = true;
        onFailed?.Invoke();
        return null;

        IEnumerator Report()
        {
            T? answer = null;
            yield return operation.Then(response => answer = Read<T>(response), Log.Error);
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
