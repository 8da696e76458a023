using Engine;

namespace LanternBeat.Chart.Rhythm;

/// <summary>
/// Finds the exact start of a note or drum. The detector knows it only to about a hundredth of a second; the exact start is where the
/// sound grows most. The steps from sample to sample are compared, because a soft cymbal shows in them even while a loud bass swings.
/// </summary>
internal static class Attack
{
    private const double Reach = 0.025;   // seconds before and after the detected time in which to search
    private const double Length = 0.003;

    /// <param name="heard">Time in seconds at which the detector heard something.</param>
    public static float Find(Clip clip, float heard)
    {
        int reach = (int)(Reach * clip.Rate), length = (int)(Length * clip.Rate), first = (int)(heard * clip.Rate) - reach;
        float[] sound = new float[2 * (reach + length)];
        clip.CopyMono(first - length, sound);
        for (int i = sound.Length - 1; i > 0; i--)
            sound[i] -= sound[i - 1];
        float before = 0, after = 0, most = 0;
        int best = reach;
        for (int i = 0; i < length; i++)
            (before, after) = (before + MathF.Abs(sound[i]), after + MathF.Abs(sound[i + length]));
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
