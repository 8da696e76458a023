using Engine;

namespace LanternBeat.Chart.Rhythm;

/// <summary>
/// Refines the time of an onset, which the detector knows only to about 10 ms. The attack is where the level rises most.
/// The samples are differentiated first, a simple high-pass filter, so that a soft cymbal counts even during a loud bass.
/// </summary>
internal static class Attack
{
    private const double Reach = 0.025;   // seconds before and after the detected time in which to search
    private const double Length = 0.003;

    /// <param name="onset">Time in seconds from the detector.</param>
    public static float Find(Clip clip, float onset)
    {
        int reach = (int)(Reach * clip.Rate), length = (int)(Length * clip.Rate);
        int first = (int)(onset * clip.Rate) - reach;
        float[] sound = new float[2 * (reach + length)];
        clip.CopyMono(first - length, sound);
        for (int i = sound.Length - 1; i > 0; i--)
            sound[i] -= sound[i - 1];
        float before = 0, after = 0, most = 0;
        int best = reach;
        for (int i = 0; i < length; i++)
        {
            before += MathF.Abs(sound[i]);
            after += MathF.Abs(sound[i + length]);
        }

        for (int i = length; i + length < sound.Length; i++)
        {
            if (after - before > most)
                (most, best) = (after - before, i - length);
            before += MathF.Abs(sound[i]) - MathF.Abs(sound[i - length]);
            after += MathF.Abs(sound[i + length]) - MathF.Abs(sound[i]);
        }

        return Math.Max(0, (float)(first + best) / clip.Rate);
    }
}
