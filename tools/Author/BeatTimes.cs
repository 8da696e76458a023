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
        _ = File.GetAttributes(song);   // says which file isn't there
        var sound = Sound.Open(song);
        SpinWait.SpinUntil(() => sound.IsReady);
        return sound.Clip ?? throw new FormatException($"{song} is no sound that can be read: take OGG or MP3");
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
