using System.Text;

namespace LanternBeat.Core;

/// <summary>Yielded by a transfer: its progress, and at the end exactly one other result.</summary>
public abstract record TransferResult;

/// <summary>Progress of a transfer from 0 to 1.</summary>
public sealed record DownloadProgressResult(float progress) : TransferResult;

/// <summary>A transfer that failed, or a file that can't be used.</summary>
public sealed record DownloadErrorResult(string message) : TransferResult;

/// <summary>The bundle in a downloaded file; null if the file has none.</summary>
public sealed record LoadedBundleResult(Engine.Bundle? bundle) : TransferResult;

/// <summary>The answer of a server, even if it has refused.</summary>
/// <param name="data">Empty if the answer was written to a file.</param>
/// <param name="isFromCache">Whether the answer wasn't fetched now.</param>
/// <param name="status">HTTP status; 200 for a file.</param>
public sealed record HttpClientResponse(byte[] data, bool isFromCache = false, int status = 200) : TransferResult
{
    private string? text;

    public bool IsSuccess => status is >= 200 and < 300;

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
