/*
 * Answers each request with a connection error and sends nothing, whatever the arguments are. The
 * methods are iterators, so the caller gets the DownloadErrorResult only by stepping through them,
 * as the single item they yield.
 */
using System.Collections;

namespace LanternBeat.Core;

/// <inheritdoc cref="IHttpClient"/>
public sealed class AppHttpClient : IHttpClient
{
    public IEnumerator Get(string url, IReadOnlyDictionary<string, string>? headers = null, IReadOnlyDictionary<string, string>? queries = null)
    {
        yield return new DownloadErrorResult("Connection error!!!");
    }

    public IEnumerator Post<T>(string url, T data, IReadOnlyDictionary<string, string>? headers = null)
    {
        yield return new DownloadErrorResult("Connection error!!!");
    }

    public IEnumerator Put<T>(string url, T data, IReadOnlyDictionary<string, string>? headers = null)
    {
        yield return new DownloadErrorResult("Connection error!!!");
    }
}
