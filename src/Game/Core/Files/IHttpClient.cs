using System.Collections;

namespace LanternBeat.Core;

/// <summary>
/// Requests as routines. Whoever steps one sees <see cref="DownloadProgressResult"/> on the way, then either
/// a <see cref="DownloadErrorResult"/> or a <see cref="HttpClientResponse"/>. Disposing the routine ends the request.
/// </summary>
public interface IHttpClient
{
    IEnumerator Get(string url, IReadOnlyDictionary<string, string>? headers = null, IReadOnlyDictionary<string, string>? queries = null);

    /// <summary>The same, but writes the body to a new file while it comes. After an error there may be no file.</summary>
    IEnumerator GetFile(string url, string path);

    IEnumerator Post<T>(string url, T data, IReadOnlyDictionary<string, string>? headers = null);

    IEnumerator Put<T>(string url, T data, IReadOnlyDictionary<string, string>? headers = null);
}
