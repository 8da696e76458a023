using System.Text;

namespace LanternBeat.Core;

/// <summary>A server's answer, also one that refuses.</summary>
/// <param name="data">The body as it came.</param>
/// <param name="isFromCache">It was not fetched now.</param>
/// <param name="status">Of HTTP; 200 for a file.</param>
public sealed class HttpClientResponse(byte[] data, bool isFromCache = false, int status = 200)
{
    public readonly byte[] data = data;
    public readonly bool isFromCache = isFromCache;
    public readonly int status = status;

    private string? text;

    public bool IsSuccess => status is >= 200 and < 300;

    /// <summary>The body as text.</summary>
    public string Text
    {
        get
        {
            text ??= Encoding.UTF8.GetString(data);
            DebugLogger.Log(text);
            return text;
        }
    }
}

/// <summary>A transfer that failed, or a file that can't be used.</summary>
public sealed record DownloadErrorResult(string message);

/// <summary>How much of a transfer is done, from 0 to 1.</summary>
public sealed record DownloadProgressResult(float progress);

/// <summary>What was opened from a downloaded file; null if that holds no bundle.</summary>
public sealed record LoadedBundleResult(Engine.Bundle? bundle);
