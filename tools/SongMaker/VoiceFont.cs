using System.Text.Json;

namespace SongMaker;

/// <summary>
/// Makes a voice that the game itself can sing with: one clip of held vowels, and for each the keys it serves and the loop
/// that holds it. Loops are whole vocal-cord periods, and their end is blended into what comes before their start: no click.
/// </summary>
internal static class VoiceFont
{
    private const int KeysPerVowel = 3;
    private const double Slot = 1.5;
    private const int Blend = 2400;

    private static readonly JsonSerializerOptions Format = new() { WriteIndented = true, PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower };

    public static (Sound Clip, string Regions) Make(Singer singer, int lowest, int highest)
    {
        singer.VibratoDepth = 0;
        int[] keys = [.. Enumerable.Range(0, ((highest - lowest) / KeysPerVowel) + 1).Select(i => lowest + (i * KeysPerVowel))];
        var clip = singer.Sing([.. keys.Select((key, i) => new SungNote((i * Slot) + 0.05, 1.3, key, ""))], (int)(keys.Length * Slot * Sound.Rate));
        clip.Centre();
        Mastering.Finish(clip, -21, -2);   // as loud as the singing in the songs, which it takes the place of

        var regions = keys.Select((key, i) =>
        {
            int offset = (int)(((i * Slot) + 0.045) * Sound.Rate), start = offset + (Sound.Rate / 2), end = FindLoopEnd(clip.Left, start, key);
            CloseLoop(clip, start, end);
            return new Region(key, i == 0 ? 0 : key - 1, i == keys.Length - 1 ? 127 : key + 1, offset, end + (Sound.Rate / 20), start, end);
        }).ToList();
        return (clip, JsonSerializer.Serialize(regions, Format));
    }

    /// <summary>The frame before which the sound is most like that before the start.</summary>
    private static int FindLoopEnd(float[] sound, int start, int key)
    {
        int periods = (int)(2 * Sound.Rate / Pitch.Hz(key));
        return Enumerable.Range(start + (int)(0.4 * Sound.Rate), periods).MaxBy(end => Likeness(sound, start, end));
    }

    private static void CloseLoop(Sound clip, int start, int end)
    {
        for (int i = 0; i < Blend; i++)
        {
            float share = (float)i / Blend;
            int to = end - Blend + i, from = start - Blend + i;
            clip.Left[to] = clip.Right[to] = (clip.Left[to] * (1 - share)) + (clip.Left[from] * share);
        }
    }

    private static double Likeness(float[] sound, int a, int b)
    {
        double both = 0, own = 1e-9;
        for (int i = -Blend / 2; i < 0; i++)
        {
            both += sound[a + i] * sound[b + i];
            own += sound[b + i] * sound[b + i];
        }

        return both / Math.Sqrt(own);
    }

    /// <summary>Frames of the clip, and the keys they serve.</summary>
    private sealed record Region(int Key, int Lokey, int Hikey, int Offset, int End, int LoopStart, int LoopEnd);
}
