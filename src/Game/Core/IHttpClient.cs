using System.Collections;

namespace LanternBeat.Core;

/// <summary>
/// Requests as routines. Whoever steps one sees <see cref="DownloadProgressResult"/> on the way, then either
/// a <see cref="DownloadErrorResult"/> or a <see cref="HttpClientResponse"/>. Disposing the routine ends the request.
/// </summary>
public interface IHttpClient
{
    IEnumerator Get(string url, IReadOnlyDictionary<string, string>? headers = null, IReadOnlyDictionary<string, string>? queries = null);

    IEnumerator Post<T>(string url, T data, IReadOnlyDictionary<string, string>? headers = null);

    IEnumerator Put<T>(string url, T data, IReadOnlyDictionary<string, string>? headers = null);
}
