using System.Collections;
using Engine;

namespace LanternBeat.Core;

/// <summary>Runs requests and downloads, and hands over how they ended.</summary>
public static class Transfers
{
    /// <summary>Runs a transfer to its end, and then calls one of the first two callbacks. A routine.</summary>
    /// <param name="onError">Receives what went wrong.</param>
    /// <param name="onProgress">Receives the progress from 0 to 1.</param>
    public static IEnumerator Then(
        this IEnumerator<TransferResult> transfer, Action<HttpClientResponse> onAnswer, Action<string> onError, Action<float>? onProgress = null)
    {
        TransferResult? last = null;
        foreach (var result in transfer)
        {
            last = result;
            if (result is not DownloadProgressResult progress)
                continue;
            onProgress?.Invoke(progress.progress);
            yield return null;
        }

        switch (last)
        {
            case HttpClientResponse answer:
                onAnswer(answer);
                break;
            case DownloadErrorResult error:
                onError(error.message);
                break;
            default:
                throw new InvalidOperationException($"This transfer can't end with {last}.");
        }
    }
}
