/*
 * Sends HTTP requests as routines that the caller steps: each yields progress while an
 * HttpTransfer runs, then one last result. Get and GetFile share Fetch, Post and Put share Send,
 * and Outcome turns a finished transfer into an answer or an error. No transfer is created before
 * the first step, and disposing the routine early also disposes its transfer.
 */
using System.Text;
using Engine;

namespace LanternBeat.Core;

/// <inheritdoc cref="IHttpClient"/>
public sealed class AppHttpClient : IHttpClient
{
    private const string ConnectionError = "Connection error!!!";
    private const string ProtocolError = "Protocol error, checking url again!!!";

    /// <summary>Unlike <see cref="Post"/>, reports an error if the server refuses.</summary>
    /// <param name="url">It may already have a query.</param>
    /// <param name="queries">Added to the address after escaping.</param>
    public IEnumerator<TransferResult> Get(string url, IReadOnlyDictionary<string, string>? headers = null, IReadOnlyDictionary<string, string>? queries = null) =>
        Fetch(WithQueries(url, queries), headers, null);

    public IEnumerator<TransferResult> GetFile(string url, string path) => Fetch(url, null, path);

    private static IEnumerator<TransferResult> Fetch(string url, IReadOnlyDictionary<string, string>? headers, string? target)
    {
        DebugLogger.Log($"{nameof(AppHttpClient)} :: fullUrl = {WithoutQuery(url)}");
        using var transfer = new HttpTransfer("GET", url, headers, target: target);
        while (!transfer.IsDone)
            yield return new DownloadProgressResult(transfer.Progress);
        // Without a problem in the transfer itself, an unsuccessful answer such as status 404
        // becomes a ProtocolError. A lost connection goes through Outcome instead, which logs the
        // problem.
        yield return transfer.Response is { Problem: null, IsSuccess: false } ? new DownloadErrorResult(ProtocolError) : Outcome(url, transfer.Response);
    }

    /// <summary>Returns the server's answer even if it refuses. Check <see cref="HttpClientResponse.IsSuccess"/>.</summary>
    public IEnumerator<TransferResult> Post<T>(string url, T data, IReadOnlyDictionary<string, string>? headers = null) => Send("POST", url, data, headers, "application/json");

    /// <inheritdoc cref="Post"/>
    public IEnumerator<TransferResult> Put<T>(string url, T data, IReadOnlyDictionary<string, string>? headers = null) => Send("PUT", url, data, headers, null);

    private static IEnumerator<TransferResult> Send<T>(string method, string url, T data, IReadOnlyDictionary<string, string>? headers, string? type)
    {
        Log.Info(WithoutQuery(url));
        // Runs at the first step, not at the call, so changes made to the data in between are sent
        // too.
        byte[] body = Encoding.UTF8.GetBytes(GameUtils.ToPrettyJson(data));
        using var transfer = new HttpTransfer(method, url, headers, body, type);
        while (!transfer.IsDone)
            yield return new DownloadProgressResult(transfer.Progress);
        yield return Outcome(url, transfer.Response);
    }

    /// <summary>
    /// The caller receives only a fixed error text; the actual problem goes to the log. A refusal
    /// keeps its status, so Post can end with an HttpClientResponse whose IsSuccess is false.
    /// </summary>
    private static TransferResult Outcome(string url, HttpResponse answer)
    {
        if (answer.Problem is null)
            return new HttpClientResponse(answer.Body, status: answer.Status);
        Log.Warning($"{WithoutQuery(url)}: {answer.Problem}");
        return new DownloadErrorResult(ConnectionError);
    }

    private static string WithQueries(string url, IReadOnlyDictionary<string, string>? queries)
    {
        if (queries is not { Count: > 0 })
            return url;
        // A second question mark would not start a new query, so "/a?x=1" with y = "b c" becomes
        // "/a?x=1&y=b%20c".
        char first = url.Contains('?', StringComparison.Ordinal) ? '&' : '?';
        return url + first + string.Join('&', queries.Select(q => $"{Uri.EscapeDataString(q.Key)}={Uri.EscapeDataString(q.Value)}"));
    }

    /// <summary>Addresses are logged without their query, because some contain a key.</summary>
    private static string WithoutQuery(string url) => url.Split('?')[0];
}
