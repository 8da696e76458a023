using System.Buffers.Binary;
using Engine;
using LanternBeat.Chart.Rhythm;
using LanternBeat.Core;

namespace Author;

/// <summary>Finds the beats of a song by listening to its file, so that no frame or delay of playing shifts them.</summary>
public static class BeatTimes
{
    private const int Sensitivity = 5;
    private const double Reach = 0.025;   // seconds around the moment in which the analyser hears a beat
    private const double Attack = 0.003;

    /// <summary>Writes the seconds of all beats as FOLDER/SONG.dat.</summary>
    public static List<float> Save(string song, string folder)
    {
        var times = Find(Open(song));
        Directory.CreateDirectory(folder);
        Application.DataFolder = folder;
        GameDataFile.Save(times, Path.GetFileName(song).Split('.')[0]);
        return times;
    }

    public static List<float> Find(Clip clip)
    {
        var analyzer = new RhythmAnalyzer();
        var heard = analyzer.Analyze(clip, Sensitivity);
        SpinWait.SpinUntil(() => analyzer.isDone);
        return [.. heard.onsets.Select(time => FindAttack(clip, time))];
    }

    private static Clip Open(string song)
    {
        byte[] file = File.ReadAllBytes(song);
        var sound = Sound.Open(song);
        SpinWait.SpinUntil(() => sound.IsReady);
        var clip = sound.Clip ?? throw new FormatException($"{song} is no sound that can be read: take OGG or MP3");
        return IsWhole(file) ? clip : throw new FormatException($"{song} is damaged: its end is missing");
    }

    /// <summary>The last page of an OGG file says so, and most MP3 files begin with their length.</summary>
    private static bool IsWhole(ReadOnlySpan<byte> file)
    {
        if (file.LastIndexOf("OggS"u8) is >= 0 and var page && file.StartsWith("OggS"u8))
            return page + 5 < file.Length && (file[page + 5] & 4) != 0;
        var start = file[..Math.Min(file.Length, 1 << 20)];   // behind titles and pictures
        int head = Math.Max(start.IndexOf("Xing\0\0\0"u8), start.IndexOf("Info\0\0\0"u8));
        if (head < 0 || head + 16 > file.Length || (file[head + 7] & 2) == 0)
            return true;
        int length = BinaryPrimitives.ReadInt32BigEndian(file[(head + 8 + (file[head + 7] & 1) * 4)..]);
        return file.Length - head >= length - 64;   // counted from a little before
    }

    /// <summary>The analyser hears in steps of a hundredth of a second. Within these the sound grows most where the beat begins.</summary>
    private static float FindAttack(Clip clip, float heard)
    {
        int reach = (int)(Reach * clip.Rate), attack = (int)(Attack * clip.Rate), first = (int)(heard * clip.Rate) - reach;
        float[] sound = new float[2 * (reach + attack)];
        clip.CopyMono(first - attack, sound);
        float before = 0, after = 0, most = 0;
        int best = reach;
        for (int i = 0; i < attack; i++)
            (before, after) = (before + MathF.Abs(sound[i]), after + MathF.Abs(sound[i + attack]));
        for (int i = attack; i + attack < sound.Length; i++)
        {
            if (after - before > most)
                (most, best) = (after - before, i - attack);
            before += MathF.Abs(sound[i]) - MathF.Abs(sound[i - attack]);
            after += MathF.Abs(sound[i + attack]) - MathF.Abs(sound[i]);
        }

        return Math.Max(0, (float)(first + best) / clip.Rate);
    }
}
