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
        byte[]? file = null;
        yield return new AppHttpClient().Get(url).Then(answer => file = answer.data, static wrong => Log.Error("File load error.\n" + wrong));
        if (file is null)
        {
            onDone(null);
            yield break;
        }

        var sound = Sound.FromFile(url, file);
        while (!sound.IsReady)
            yield return null;
        onDone(sound.Clip is null ? null : sound);
    }
}
