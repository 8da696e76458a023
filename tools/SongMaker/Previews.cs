using System.Text.Json;

namespace SongMaker;

/// <summary>Cuts the best half minute out of a song, as a preview for lists of songs.</summary>
internal static class Previews
{
    private const double Length = 30;
    private const double FadeIn = 0.4;
    private const double FadeOut = 2;

    // As loud as the menu music, which the preview replaces.
    private const double Lufs = -17;

    /// <param name="folder">Folder with the finished song.</param>
    public static void Make(string folder, string id)
    {
        string song = Path.Combine(folder, id);
        using var notes = JsonDocument.Parse(File.ReadAllText(song + ".notes.json"));
        double start = FindRefrain(notes.RootElement);
        var cut = Sound.Load(song + ".inst.ogg", start, Length);
        cut.Add(Sound.Load(song + ".voices.ogg", start, Length));
        for (int i = 0; i < cut.Frames; i++)
        {
            double seconds = (double)i / Sound.Rate;
            float level = (float)Math.Clamp(Math.Min(seconds / FadeIn, (cut.Seconds - seconds) / FadeOut), 0, 1);
            (cut.Left[i], cut.Right[i]) = (cut.Left[i] * level, cut.Right[i] * level);
        }

        Mastering.Finish(cut, Lufs, -1.5);
        cut.Save(song + ".preview", quality: 4);
        Console.WriteLine(FormattableString.Invariant($"{id}: from {start:F1} s, {Mastering.Loudness(cut):F1} LUFS"));
    }

    /// <summary>Returns the start of the passage that begins with singing and has the most notes in the next half minute, or 0 for short songs.</summary>
    private static double FindRefrain(JsonElement song)
    {
        double end = song.GetProperty("length").GetDouble();
        var sung = song.GetProperty("notes").EnumerateArray().Select(static n => n.GetProperty("time").GetDouble()).ToList();
        var passages = song.GetProperty("passages").EnumerateArray()
            .Select(static p => (Time: p.GetProperty("time").GetDouble(), Energy: p.GetProperty("energy").GetDouble())).ToList();
        return passages.Where(p => p.Time + Length < end && sung.Exists(time => Math.Abs(time - p.Time) < 0.5))
            .DefaultIfEmpty().MaxBy(p => Enumerable.Range(0, (int)Length).Sum(second => passages.FindLast(other => other.Time <= p.Time + second).Energy)).Time;
    }
}
