using SongMaker;

namespace EffectMaker;

/// <summary>Makes every effect start at once, end softly and sound as loud as the others.</summary>
public static class Finishing
{
    /// <summary>Loudness of the loudest 0.2 seconds, in LUFS. The ear adds up sound for about that long.</summary>
    public const double Loudness = -18;

    public static Sound Finish(Effect effect)
    {
        var sound = Trim(effect.Make().HighPass(40), effect.Length);
        for (int round = 0; round < 3; round++)
        {
            float gain = Sound.Gain(Loudness + effect.Louder - Loudest(sound, effect.Every));
            sound.Each(x => SoftClip(x * gain), x => SoftClip(x * gain));
        }
        return sound;
    }

    /// <summary>Returns the loudness of the loudest 0.2 seconds, weighted as in ITU-R BS.1770.</summary>
    public static double Loudest(Sound sound, double every = 0)
    {
        const int window = Sound.Rate / 5;
        if (every > 0)
            sound = sound.Repeat([.. Enumerable.Range(0, (int)(1 / every) + 1).Select(i => (i * every, 20 * Math.Log10(Layers.Peak(sound))))]);
        var power = new double[sound.Frames + 2 * window];
        foreach (var side in new[] { sound.Left, sound.Right })
        {
            var (head, low) = (Mastering.KWeightingShelf(), Mastering.KWeightingHighPass());
            for (int i = 0; i < sound.Frames + window; i++)
            {
                double x = low.Next(head.Next(i < sound.Frames ? side[i] : 0));
                power[i + window] += x * x / window;
            }
        }
        double sum = 0, most = 0;
        for (int i = window; i < power.Length; i++)
            most = Math.Max(most, sum += power[i] - power[i - window]);
        return Mastering.Lufs(most);
    }

    /// <summary>A soft clipper, which keeps peaks below full scale.</summary>
    private static float SoftClip(float x)
    {
        const float threshold = 0.6f, headroom = 0.24f;
        float over = Math.Abs(x) - threshold;
        return over <= 0 ? x : Math.Sign(x) * (threshold + headroom * MathF.Tanh(over / headroom));
    }

    private static Sound Trim(Sound sound, double length)
    {
        float peak = Layers.Peak(sound);
        bool Audible(int i, double db) => Math.Max(Math.Abs(sound.Left[i]), Math.Abs(sound.Right[i])) > peak * Sound.Gain(db);
        int from = 0, to = sound.Frames;
        while (!Audible(from, -20))
            from++;
        while (!Audible(to - 1, -48))
            to--;
        from = Math.Max(0, from - 48);
        const int fadeIn = 48, silence = 480;                                        // the codec needs a quiet end
        int fadeOut = Math.Min(960, (to - from) / 4), frames = length > 0 ? Layers.Frames(length) : to - from + silence;
        var trimmed = new Sound(frames);
        for (int i = 0; i < Math.Min(frames, to - from); i++)
        {
            int left = Math.Min(frames, to - from) - 1 - i;
            float gain = Math.Min(1, (float)i / fadeIn) * Math.Min(1, (float)left / fadeOut);
            trimmed.Left[i] = gain * sound.Left[from + i];
            trimmed.Right[i] = gain * sound.Right[from + i];
        }
        return trimmed;
    }
}
