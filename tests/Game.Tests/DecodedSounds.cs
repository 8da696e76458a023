using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using System.Security.Cryptography;
using Engine;

namespace LanternBeat;

/// <summary>Most tests play the same few songs, so each file is decoded once and not for every play.</summary>
internal static class DecodedSounds
{
    private static readonly ConcurrentDictionary<string, Sound> Known = new();

    private static readonly Clip Song = Silence(60), Effect = Silence(1);

    /// <summary>Whether all sounds are silent, for tests with hundreds of menus and plays. They only ask what is played.</summary>
    public static bool AreSilent { get; set; }

    [ModuleInitializer]
    internal static void Share() => Resources.Register(Find, ".ogg", ".mp3");

    private static Sound Find(string path, byte[] file)
    {
        if (AreSilent)
            return new(path, file.Length > 200_000 ? Song : Effect);
        var sound = Known.GetOrAdd(path + Convert.ToHexString(SHA256.HashData(file)), _ => Sound.FromFile(path, file));
        _ = sound.IsReady;   // a sound that was unloaded starts decoding again, like a new one
        return sound;
    }

    private static Clip Silence(int seconds) => new(new short[seconds * Mixer.Rate], 1, Mixer.Rate);
}
