using System.Buffers.Binary;
using Engine;
using LanternBeat.Chart.Rhythm;
using LanternBeat.Core;

namespace Author;

/// <summary>Finds the beats of a song by analysing its file, which is more exact than listening while it plays.</summary>
public static class BeatTimes
{
    /// <summary>Writes the times of all beats, in seconds, to FOLDER/SONG.dat.</summary>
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
        var heard = new RhythmData();
        RhythmAnalyzer.Listen(clip, RhythmAnalyzer.DefaultSensitivity, heard);
        return heard.onsets;
    }

    private static Clip Open(string song)
    {
        byte[] file = File.ReadAllBytes(song);
        var sound = Sound.Open(song);
        SpinWait.SpinUntil(() => sound.IsReady);
        var clip = sound.Clip ?? throw new FormatException($"{song} is no sound that can be read: take OGG or MP3");
        return IsWhole(file) ? clip : throw new FormatException($"{song} is damaged: its end is missing");
    }

    /// <summary>Returns whether a file is complete. The last page of an OGG file is marked as such, and most MP3 files begin with their length.</summary>
    private static bool IsWhole(ReadOnlySpan<byte> file)
    {
        if (file.LastIndexOf("OggS"u8) is >= 0 and var page && file.StartsWith("OggS"u8))
            return page + 5 < file.Length && (file[page + 5] & 4) != 0;
        var start = file[..Math.Min(file.Length, 1 << 20)];   // titles and pictures may come before the length
        int head = Math.Max(start.IndexOf("Xing\0\0\0"u8), start.IndexOf("Info\0\0\0"u8));
        if (head < 0 || head + 16 > file.Length || (file[head + 7] & 2) == 0)
            return true;
        int length = BinaryPrimitives.ReadInt32BigEndian(file[(head + 8 + (file[head + 7] & 1) * 4)..]);
        return file.Length - head >= length - 64;   // the length is counted from a little before this place
    }
}
