using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using System.Security.Cryptography;
using Engine;

namespace LanternBeat;

/// <summary>Most tests play the same few songs, so each file is decoded once and not for every play.</summary>
internal static class DecodedSounds
{
    private static readonly ConcurrentDictionary<string, Sound> Known = new();

    [ModuleInitializer]
    internal static void Share() => Resources.Register(Find, ".ogg", ".mp3");

    private static Sound Find(string path, byte[] file)
    {
        var sound = Known.GetOrAdd(path + Convert.ToHexString(SHA256.HashData(file)), _ => Sound.FromFile(path, file));
        _ = sound.IsReady;   // a sound that was unloaded starts decoding again, like a new one
        return sound;
    }
}
