using System.Collections;
using Engine;

namespace LanternBeat.Core;

/// <summary>Loads sounds from an address.</summary>
internal static class SoundFetch
{
    /// <param name="url">Address of an OGG or MP3 file.</param>
    /// <param name="onDone">Called with null after a failure. Not called if the routine is stopped.</param>
    public static IEnumerator Load(string url, Action<Sound?> onDone)
    {
        object? outcome = null;
        foreach (object? value in new AppHttpClient().Get(url))
        {
            outcome = value;
            yield return value is DownloadProgressResult ? null : value;
        }

        if (outcome is not HttpClientResponse answer)
        {
            Log.Error("File load error.\n" + (outcome as DownloadErrorResult)?.message);
            onDone(null);
            yield break;
        }

        var sound = Sound.FromFile(url, answer.data);
        while (!sound.IsReady)
            yield return null;
        onDone(sound.Clip is null ? null : sound);
    }
}
