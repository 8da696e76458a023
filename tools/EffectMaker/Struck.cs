using SongMaker;

namespace EffectMaker;

/// <summary>
/// Modal synthesis of struck things. Each consists of a few decaying sine waves, its modes, and the knock of the stick.
/// A mode has a frequency ratio to the lowest one, a gain, and the seconds until it has faded out.
/// </summary>
public static class Struck
{
    /// <summary>Returns the frequency of a pitch, such as 440 for "A4".</summary>
    public static double Hz(string pitch) => Pitch.Hz(Pitch.Parse(pitch));

    public static Sound Bamboo(double hz) => Ring(hz, 0.0003, 0.35, (1, 1, 0.1), (1.05, 0.3, 0.08), (2.04, 0.5, 0.07), (3.3, 0.5, 0.05), (5.1, 0.2, 0.03));

    /// <summary>A small glass wind bell.</summary>
    public static Sound Bell(double hz) => Ring(hz, 0.0002, 0.05, (1, 1, 1.1), (1.003, 0.4, 0.9), (2.71, 0.35, 0.5), (5.15, 0.16, 0.25), (8.3, 0.06, 0.12));

    /// <summary>A coin with a square hole, hit by another.</summary>
    public static Sound Coin(double hz) => Ring(hz, 0.0001, 0.12, (1, 0.7, 0.4), (1.007, 0.4, 0.35), (1.73, 1, 0.3), (2.56, 0.5, 0.2), (3.9, 0.4, 0.12));

    public static Sound Bowl(double hz) => Ring(hz, 0.0003, 0.15, (1, 1, 0.45), (1.006, 0.5, 0.4), (2.32, 0.55, 0.3), (4.25, 0.3, 0.16), (6.6, 0.15, 0.08));

    /// <summary>The click of a small latch.</summary>
    public static Sound Latch(double hz) => Ring(hz, 0.0001, 0.9, (1, 1, 0.04), (1.47, 0.8, 0.05), (2.09, 0.6, 0.04), (3.4, 0.5, 0.03));

    /// <summary>A drum, whose pitch falls at first. <paramref name="skin"/> is the share of noise from stick and skin.</summary>
    public static Sound Drum(double hz, double seconds, double skin = 0.5)
    {
        (double Ratio, double Gain, double Seconds)[] modes = [(1, 1, seconds), (1.59, 0.45, seconds * 0.55), (2.14, 0.25, seconds * 0.4), (2.65, 0.2, seconds * 0.3)];
        var phases = new double[modes.Length];
        var random = new Random(3);
        Filter slap = Filter.BandPass(hz * 9, 0.6), stick = Filter.BandPass(3200, 0.8);
        return Mono(seconds, t =>
        {
            double bend = 1 + 0.35 * Math.Exp(-t / 0.018), sum = 0;
            for (int i = 0; i < modes.Length; i++)
            {
                phases[i] += hz * modes[i].Ratio * bend / Sound.Rate;
                sum += modes[i].Gain * Math.Sin(2 * Math.PI * phases[i]) * Decay(t, modes[i].Seconds);
            }
            float noise = (float)(random.NextDouble() * 2 - 1);
            double knock = slap.Next(noise) * Math.Exp(-t / 0.018) * 2.2 + stick.Next(noise) * Math.Exp(-t / 0.005) * 2;
            return Math.Tanh(1.3 * (sum + skin * knock)) * Math.Min(1, t / 0.0008);
        });
    }

    /// <param name="hz">Frequency of the lowest mode.</param>
    /// <param name="contact">Seconds that the stick touches the thing. Longer sounds softer.</param>
    /// <param name="knock">Loudness of the stick itself.</param>
    /// <param name="modes">Ratio to the lowest mode, gain, and seconds until it has faded out.</param>
    public static Sound Ring(double hz, double contact, double knock, params (double Ratio, double Gain, double Seconds)[] modes)
    {
        var random = new Random(5);
        var stick = Filter.BandPass(Math.Min(hz * 3.5, 9000), 0.7);
        return Mono(modes.Max(t => t.Seconds), t =>
        {
            double sum = knock * stick.Next((float)(random.NextDouble() * 2 - 1)) * Math.Exp(-t / 0.0025) * 2;
            foreach (var (ratio, gain, seconds) in modes)
                if (hz * ratio < 20000)
                    sum += gain * Math.Sin(2 * Math.PI * hz * ratio * t) * Decay(t, seconds);
            return sum * (1 - Math.Exp(-t / contact));
        });
    }

    public static Sound Mono(double seconds, Func<double, double> sample)
    {
        var sound = new Sound(Layers.Frames(seconds));
        for (int i = 0; i < sound.Frames; i++)
            sound.Left[i] = sound.Right[i] = (float)sample((double)i / Sound.Rate);
        return sound;
    }

    // Decays by 60 dB in the given time.
    private static double Decay(double t, double seconds) => Math.Exp(-6.9 * t / seconds);
}
