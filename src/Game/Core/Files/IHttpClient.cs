namespace LanternBeat.Core;

/// <summary>
/// Sends requests as routines. A routine yields <see cref="DownloadProgressResult"/> on the way and, at the end, either
/// a <see cref="DownloadErrorResult"/> or a <see cref="HttpClientResponse"/>. Disposing it cancels the request.
/// </summary>
public interface IHttpClient
{
    IEnumerator<TransferResult> Get(string url, IReadOnlyDictionary<string, string>? headers = null, IReadOnlyDictionary<string, string>? queries = null);

    /// <summary>Like <see cref="Get"/>, but writes the body to a new file while it arrives. After an error there may be no file.</summary>
    IEnumerator<TransferResult> GetFile(string url, string path);

    IEnumerator<TransferResult> Post<T>(string url, T data, IReadOnlyDictionary<string, string>? headers = null);

    IEnumerator<TransferResult> Put<T>(string url, T data, IReadOnlyDictionary<string, string>? headers = null);
}
