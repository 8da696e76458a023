using System.Text.Json;

namespace SongMaker;

/// <summary>
/// Creates a voice with which the game itself can sing: a clip of held vowels, and for each vowel its keys and its loop.
/// A loop lasts a whole number of vibrato periods, and its end is crossfaded into the sound before its start, so that there is no click.
/// </summary>
internal static class VoiceFont
{
    /// <summary>Semitones from the lowest to the highest recorded key.</summary>
    public const int Range = 33;

    private const int KeysPerVowel = 3;
    private const double Slot = 1.1;
    private const double Beat = 0.08;   // seconds from the start of a slot to the beat; consonants may begin before it
    private const double LoopStart = 0.42;   // seconds after the beat, when the vibrato has reached its full width
    private const int CrossfadeFrames = 2400;
    private const int Tail = 2400;

    /// <summary>As loud as the singing in the recorded songs, which it replaces.</summary>
    private const double Loudness = -17.4;

    private static readonly JsonSerializerOptions Format = new() { WriteIndented = true, PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower };

    public static (Sound Clip, string Regions) Make(Singer singer, int lowest, int highest)
    {
        singer.IsAlone = true;
        int[] keys = [.. Enumerable.Range(0, ((highest - lowest) / KeysPerVowel) + 1).Select(i => lowest + (i * KeysPerVowel))];
        var clip = singer.Sing([.. keys.Select((key, i) => new SungNote((i * Slot) + Beat, Slot - Beat - 0.1, key, ""))], (int)(keys.Length * Slot * Sound.Rate));
        var regions = keys.Select((key, i) =>
        {
            int from = Frames(i * Slot), beat = from + Frames(Beat), loop = beat + Frames(LoopStart);
            Level(clip, from, beat, from + Frames(Slot));
            int end = FindLoopEnd(clip.Left, loop, key, Frames(2 / singer.Vibrato));
            CrossfadeLoop(clip, loop, end);
            return new Region(key, i == 0 ? 0 : key - 1, i == keys.Length - 1 ? 127 : key + 1, FindStart(clip.Left, beat), end + Tail, loop, end);
        }).ToList();
        return (clip, JsonSerializer.Serialize(regions, Format));
    }

    private static int Frames(double seconds) => (int)Math.Round(seconds * Sound.Rate);

    /// <summary>Makes all keys equally loud, measured over a note of average length.</summary>
    private static void Level(Sound clip, int from, int beat, int to)
    {
        var (head, low) = (Mastering.KWeightingShelf(), Mastering.KWeightingHighPass());
        int length = Frames(0.4);
        double power = 0;
        for (int i = from; i < beat + length; i++)
        {
            double x = low.Next(head.Next(clip.Left[i]));
            power += i < beat ? 0 : 2 * x * x / length;
        }

        float gain = Sound.Gain(Loudness - Mastering.Lufs(power));
        for (int i = from; i < to; i++)
            clip.Left[i] = clip.Right[i] = clip.Left[i] * gain;
    }

    /// <summary>Returns where a note begins to be heard. Singers are always a little late, but the game must start them on the beat.</summary>
    private static int FindStart(float[] sound, int beat)
    {
        float loud = sound[beat..(beat + Frames(0.1))].Max(Math.Abs) / 8;
        while (Math.Abs(sound[beat]) < loud)
            beat++;
        return beat - Frames(0.002);
    }

    /// <summary>
    /// Returns the end of a loop of about this length: the frame before which the sound correlates best with that before the start.
    /// Searches one period of the fundamental around the length.
    /// </summary>
    private static int FindLoopEnd(float[] sound, int start, int key, int length)
    {
        int period = Frames(1 / Pitch.Hz(key));
        return Enumerable.Range(start + length - period, 2 * period).MaxBy(end => Correlation(sound, start, end));
    }

    private static void CrossfadeLoop(Sound clip, int start, int end)
    {
        for (int i = 0; i < CrossfadeFrames; i++)
        {
            float share = (float)i / CrossfadeFrames;
            int to = end - CrossfadeFrames + i, from = start - CrossfadeFrames + i;
            clip.Left[to] = clip.Right[to] = (clip.Left[to] * (1 - share)) + (clip.Left[from] * share);
        }

        // Playback also reads the frames after the current one, so the loop continues a little after its end.
        for (int i = 0; i < Tail; i++)
            clip.Left[end + i] = clip.Right[end + i] = clip.Left[start + i];
    }

    /// <summary>Returns the cross-correlation of the sound before two frames, normalised by the energy before the second.</summary>
    private static double Correlation(float[] sound, int a, int b)
    {
        double product = 0, energy = 1e-9;
        for (int i = -CrossfadeFrames / 2; i < 0; i++)
        {
            product += sound[a + i] * sound[b + i];
            energy += sound[b + i] * sound[b + i];
        }

        return product / Math.Sqrt(energy);
    }

    /// <summary>Region of the clip in frames, and the keys that it is used for.</summary>
    private sealed record Region(int Key, int Lokey, int Hikey, int Offset, int End, int LoopStart, int LoopEnd);
}
