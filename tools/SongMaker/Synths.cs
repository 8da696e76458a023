/*
 * Turns notes into samples and mixes them into the caller's Sound. Play picks a synth by name for
 * each note; the synth prepares its phases and filters and hands Fill a function that gives one
 * stereo sample for a time. Fill calls it once per sample in rising order, which is why these
 * functions can carry phases and filter states along in captured variables. Samples are added to
 * what is already there, so notes may overlap.
 */
namespace SongMaker;

/// <summary>Creates the sounds that a SoundFont doesn't do well: dance kick, synth bass, wide saws, chip arpeggio, riser.</summary>
internal static class Synths
{
    /// <summary>
    /// The first half plays left, the second right. Supersaw subtracts 3 to centre seven saws on
    /// the note, so this number can't be changed alone.
    /// </summary>
    private const int Saws = 14;

    public static void Play(string name, IEnumerable<Note> notes, int octave, Sound to)
    {
        // The fixed seed repeats the same noise and phases on every run. All notes share the
        // generator, so one clap differs from the next.
        var random = new Random(7);
        foreach (var note in notes)
        {
            int at = (int)(note.Time * Sound.Rate);
            double hz = Pitch.Hz(note.Pitch + (12 * octave));
            switch (name)
            {
                case "kick":
                    Kick(to, at, note.Velocity);
                    break;
                case "clap":
                    Clap(to, at, note.Velocity, random);
                    break;
                case "bass":
                    Bass(to, at, note, hz);
                    break;
                case "sub":
                    Sub(to, at, note, hz);
                    break;
                case "saws":
                    Supersaw(to, at, note, hz, random);
                    break;
                case "chip":
                    Chip(to, at, note, hz);
                    break;
                case "riser":
                    Riser(to, at, note, random);
                    break;
                default:
                    throw new FormatException($"unknown sound {name}");
            }
        }

        // Runs once after all notes, because it feeds on the whole Sound, including anything that
        // was in it before.
        if (name == "chip")
            PingPongDelay(to, 0.29, 0.35f);
    }

    /// <summary>
    /// The time passed to the function starts at 0 with the note. What reaches past the end of the
    /// Sound is dropped.
    /// </summary>
    private static void Fill(Sound to, int at, double seconds, Func<double, (float Left, float Right)> sample)
    {
        int frames = (int)(seconds * Sound.Rate);
        for (int i = 0; i < frames && at + i < to.Frames; i++)
        {
            var (left, right) = sample((double)i / Sound.Rate);
            to.Left[at + i] += left;
            to.Right[at + i] += right;
        }
    }

    /// <summary>
    /// Rises during the attack, stays at 1 and falls to 0 at length + release. With a length of 0.2
    /// and a release of 0.025, it is 0.5 at 0.2125 s. Callers fill at least until that end, since
    /// stopping earlier would click.
    /// </summary>
    private static float Envelope(double t, double length, double attack, double release) =>
        (float)Math.Clamp(Math.Min(t / attack, (length + release - t) / release), 0, 1);

    /// <summary>Returns a band-limited sawtooth wave (PolyBLEP). The phase goes from 0 to 1.</summary>
    private static double Saw(double phase, double step)
    {
        // Rounds the jump from 1 to -1 over one step on each side. With a step of 0.01, phase
        // 0.995 gives 0.74 instead of 0.99, and phase 0.005 gives -0.74 instead of -0.99.
        double corner = 0;
        if (phase < step)
            corner = -Square(1 - (phase / step));
        else if (phase > 1 - step)
            corner = Square(1 + ((phase - 1) / step));
        return (2 * phase) - 1 - corner;
    }

    private static double Square(double x) => x * x;

    /// <summary>
    /// The ramps of the two shifted saws cancel out and leave two levels. A width of 0.25 gives
    /// -1.5 for a quarter of the wave and 0.5 for the rest, which averages 0.
    /// </summary>
    private static double Pulse(double phase, double step, double width) => Saw(phase, step) - Saw((phase + 1 - width) % 1, step);

    private static void Kick(Sound to, int at, float loud)
    {
        double phase = 0;
        Fill(to, at, 0.35, t =>
        {
            // The frequency falls from 678 Hz towards 48 Hz. It is summed up sample by sample,
            // because multiplying a changing frequency by the time would give a wrong pitch.
            phase += (48 + (130 * Math.Exp(-t / 0.022)) + (500 * Math.Exp(-t / 0.003))) / Sound.Rate;
            double x = Math.Sin(2 * Math.PI * phase) * Math.Exp(-t / 0.13) * Envelope(t, 0.3, 0.0005, 0.05);
            // The velocity is applied after the distortion, so it changes the volume but not the
            // tone.
            float y = (float)Math.Tanh(2 * x) * loud;
            return (y, y);
        });
    }

    private static void Clap(Sound to, int at, float loud, Random random)
    {
        Filter left = Filter.BandPass(1500, 0.9), right = Filter.BandPass(1700, 0.9);
        Fill(to, at, 0.25, t =>
        {
            // The remainder keeps the sign of -t, so the exponent restarts at 0 every 10 ms: three
            // short bursts, then a longer tail from 0.8.
            float shape = 2 * loud * (float)(t < 0.03 ? Math.Exp(-t % 0.01 / 0.004) : 0.8 * Math.Exp(-(t - 0.03) / 0.06));
            return (left.Next(Noise(random)) * shape, right.Next(Noise(random)) * shape);
        });
    }

    private static void Bass(Sound to, int at, Note note, double hz)
    {
        var filter = new SweptFilter();
        double phase = 0, step = hz / Sound.Rate;
        Fill(to, at, note.Length + 0.03, t =>
        {
            phase = (phase + step) % 1;
            double x = (0.7 * Saw(phase, step)) + (0.6 * Math.Sin(2 * Math.PI * phase));
            // Velocity also opens the filter: at 1 it falls from 2850 Hz towards 250 Hz, and
            // softer notes start duller.
            double cutoff = 250 + (2600 * note.Velocity * Math.Exp(-t / 0.09));
            float y = (float)Math.Tanh(1.6 * filter.LowPass(x, cutoff, 1.4)) * Envelope(t, note.Length, 0.003, 0.025) * note.Velocity * 0.7f;
            return (y, y);
        });
    }

    private static void Sub(Sound to, int at, Note note, double hz) => Fill(to, at, note.Length + 0.1, t =>
    {
        float y = (float)Math.Sin(2 * Math.PI * hz * t) * Envelope(t, note.Length, 0.01, 0.1) * note.Velocity;
        return (y, y);
    });

    private static void Supersaw(Sound to, int at, Note note, double hz, Random random)
    {
        // Random starting phases keep the saws from all jumping together at the start of the note.
        double[] phases = [.. Enumerable.Range(0, Saws).Select(_ => random.NextDouble())];
        SweptFilter left = new(), right = new();
        Fill(to, at, note.Length + 0.15, t =>
        {
            double a = 0, b = 0;
            for (int i = 0; i < Saws; i++)
            {
                bool isRight = i >= Saws / 2;
                // The saws of a side lie from -1.05% to +1.05% around the note in steps of 0.35%.
                // The right side is 0.08% higher, so the two sides never match.
                double step = hz * (1 + (((i % (Saws / 2)) - 3) * 0.0035) + (isRight ? 0.0008 : 0)) / Sound.Rate;
                phases[i] = (phases[i] + step) % 1;
                if (isRight)
                    b += Saw(phases[i], step);
                else
                    a += Saw(phases[i], step);
            }

            double cutoff = 1500 + (4500 * note.Velocity * Math.Exp(-t / 0.4));
            float loud = Envelope(t, note.Length, 0.008, 0.14) * 0.18f * note.Velocity;
            return ((float)left.LowPass(a, cutoff, 0.8) * loud, (float)right.LowPass(b, cutoff, 0.8) * loud);
        });
    }

    /// <summary>
    /// The length of the note has no effect here: each one is a pluck of 0.22 s.
    /// </summary>
    private static void Chip(Sound to, int at, Note note, double hz)
    {
        double phase = 0, step = hz / Sound.Rate;
        Fill(to, at, 0.22, t =>
        {
            phase = (phase + step) % 1;
            float y = (float)(Pulse(phase, step, 0.25) * Math.Exp(-t / 0.07)) * Envelope(t, 0.2, 0.002, 0.02) * note.Velocity * 0.5f;
            return (y, y);
        });
    }

    private static void Riser(Sound to, int at, Note note, Random random)
    {
        SweptFilter left = new(), right = new();
        Fill(to, at, note.Length, t =>
        {
            // The cutoff rises by equal ratios, as the ear hears pitch: 300 Hz at the start, about
            // 1640 Hz halfway, 9000 Hz at the end.
            double u = t / note.Length, cutoff = 300 * Math.Pow(30, u);
            float loud = 2 * (float)(u * u) * Envelope(t, note.Length - 0.02, 0.01, 0.02);
            return ((float)left.BandPass(Noise(random), cutoff, 2) * loud, (float)right.BandPass(Noise(random), cutoff * 1.05, 2) * loud);
        });
    }

    private static float Noise(Random random) => (float)((random.NextDouble() * 2) - 1);

    /// <summary>A ping-pong delay.</summary>
    private static void PingPongDelay(Sound sound, double seconds, float feedback)
    {
        int delay = (int)(seconds * Sound.Rate);
        // Goes forward in place, so the delayed samples already hold earlier echoes. Each repeat
        // changes sides and is weaker: 0.35, then 0.1225 of the first sound.
        for (int i = delay; i < sound.Frames; i++)
        {
            var (left, right) = (sound.Left[i - delay], sound.Right[i - delay]);
            sound.Left[i] += right * feedback;
            sound.Right[i] += left * feedback;
        }
    }
}
