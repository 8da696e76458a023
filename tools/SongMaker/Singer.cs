namespace SongMaker;

/// <summary>
/// Formant synthesis of sung syllables: every glottal pulse starts a damped sine wave at each formant, and the ear hears the
/// sum as a vowel. A consonant is a quick glide of the formants from its own position.
/// </summary>
internal sealed class Singer
{
    private readonly Dictionary<char, Formant[]> vowels;
    private string[] syllables;

    public Singer(string syllables, Dictionary<char, Formant[]> vowels) => (this.syllables, this.vowels) = (syllables.Split(' '), vowels);

    public double VibratoDepth { get; init; } = 0.25;

    public double Vibrato { get; init; } = 5.5;

    public double Breath { get; init; }

    public double Grit { get; init; }

    public double Width { get; init; }

    public double Presence { get; init; }

    /// <summary>Level of the fundamental, in dB relative to the first formant.</summary>
    public double Chest { get; init; } = -11;

    /// <summary>How much weaker every second glottal pulse is, from 0 to 1. This makes a croak.</summary>
    public double Croak { get; init; }

    public int Seed { get; init; }

    /// <summary>Whether there is only one take, in the middle. In a loop, two takes would disturb each other.</summary>
    public bool IsAlone { get; set; }

    /// <summary>A deep, round voice with some growl.</summary>
    public static Singer Opponent() => new("bo da bo wa do ba yo da", new()
    {
        ['a'] = Formant.Vowel((600, 0, 60), (1040, -6, 70), (2250, -14, 110), (2450, -14, 120), (2750, -22, 130)),
        ['o'] = Formant.Vowel((400, 0, 40), (750, -9, 80), (2400, -17, 100), (2600, -17, 120), (2900, -30, 120)),
    })
    { Grit = 3.2, Vibrato = 5.1, VibratoDepth = 0.22, Breath = 0.015, Seed = 11, Width = 0.2, Presence = 3 };

    /// <summary>A light, bright voice.</summary>
    public static Singer Player() => new("da di ba da ye da bi da", new()
    {
        ['a'] = Formant.Vowel((800, 0, 80), (1250, -4, 90), (2800, -14, 120), (3500, -18, 130), (4950, -26, 140)),
        ['e'] = Formant.Vowel((560, 0, 60), (2200, -9, 90), (2950, -14, 120), (3600, -18, 150), (4950, -26, 200)),
        ['i'] = Formant.Vowel((330, 0, 60), (2600, -10, 100), (3200, -12, 120), (3900, -18, 150), (4950, -26, 200)),
    })
    { Grit = 1.2, Vibrato = 6, VibratoDepth = 0.3, Breath = 0.03, Seed = 23, Width = 0.3, Presence = 4 };

    /// <summary>Adds syllables with other consonants, because a whole song on one syllable would be tiring.</summary>
    public void VaryConsonants()
    {
        if (syllables.Length < 4)
            syllables = [.. syllables.SelectMany(syllable => new[] { syllable, "d" + syllable[^1], syllable, "b" + syllable[^1] })];
    }

    public Sound Sing(List<SungNote> notes, int frames)
    {
        // Two takes that differ a little in time and pitch, one on each side, sound like one full voice.
        var voice = new Sound(frames);
        voice.Add(Take(notes, frames, Seed), 0.6f, IsAlone ? 0 : (float)-Width);
        if (!IsAlone)
            voice.Add(Take(notes, frames, Seed + 1), 0.6f, (float)Width);
        voice.Filter(() => Filter.HighPass(110));
        float drive = (float)(Grit / voice.Left.Max(Math.Abs)), back = (float)(1 / Math.Tanh(Grit));
        voice.Each(x => MathF.Tanh(x * drive) * back, x => MathF.Tanh(x * drive) * back);
        voice.Filter(() => Filter.Peak(3000, 0.8, Presence));
        voice.Filter(() => Filter.Peak(8000, 0.5, 6));
        Mastering.Compress(voice, -14, 3, 0.005, 0.12);
        return voice;
    }

    /// <summary>Adds a damped sine wave with a quick attack and an exponential decay.</summary>
    private static void AddDampedSine(float[] to, double start, double hz, double width, double gain, double attack)
    {
        double decay = Math.PI * width / Sound.Rate, omega = 2 * Math.PI * hz / Sound.Rate, attackFrames = attack * Sound.Rate;
        int at = (int)start, frames = (int)Math.Min(5 / decay, 0.035 * Sound.Rate);
        for (int i = 0; i < frames; i++)
        {
            int frame = at + i + 1;
            if (frame < 0 || frame >= to.Length)
                continue;
            double x = i + 1 - (start - at);
            double onset = x < attackFrames ? 0.5 - (0.5 * Math.Cos(Math.PI * x / attackFrames)) : 1;
            double shape = Math.Exp(-decay * x) * onset * Math.Min(1, (frames - i) / 200.0);
            to[frame] += (float)(gain * shape * Math.Sin(omega * x) * 0.2);
        }
    }

    private Sound Take(List<SungNote> notes, int frames, int seed)
    {
        var voice = new Sound(frames);
        var random = new Random(seed);
        for (int i = 0; i < notes.Count; i++)
        {
            var note = notes[i];
            string syllable = syllables[i % syllables.Length];
            bool follows = i > 0 && note.Time - notes[i - 1].Time - notes[i - 1].Length < 0.01;
            bool goesOn = i + 1 < notes.Count && notes[i + 1].Time - note.Time - note.Length < 0.01;
            SingNote(voice.Left, note, Consonant.Of(syllable[0]), vowels[syllable[^1]], follows ? notes[i - 1].Pitch : note.Pitch - 1, goesOn, random);
        }

        voice.Left.CopyTo(voice.Right, 0);
        return voice;
    }

    private void SingNote(float[] to, SungNote note, Consonant consonant, Formant[] vowel, int from, bool goesOn, Random random)
    {
        // A voiced consonant begins before the beat, so that the vowel starts on it.
        double lead = consonant.Before > 0 ? consonant.Seconds * 0.5 : 0;
        double length = note.Length - (goesOn ? 0.05 : 0.02), release = goesOn ? 0.025 : 0.09;
        double drift = (random.NextDouble() - 0.5) * 0.12, wobble = 0, late = random.NextDouble() * 0.006;
        bool isWeak = false;
        for (double t = -lead; t < length + release; isWeak = !isWeak)
        {
            // The pitch slides in from the note before, long notes get vibrato, and it is never quite steady.
            wobble += ((random.NextDouble() - 0.5) * 0.03) - (wobble * 0.08);
            double vibrato = Math.Clamp((t - 0.18) / 0.2, 0, 1) * VibratoDepth * Math.Sin(2 * Math.PI * Vibrato * t);
            double slide = Math.Clamp(from - note.Pitch, -2.5, 2.5) * Math.Exp(-(t + lead) / 0.018);
            double hz = Pitch.Hz(note.Pitch + drift + wobble + vibrato + slide);

            double open = 1 - Math.Exp(-(t + lead) / (consonant.Seconds * 0.5)); // 0 at the consonant, 1 at the vowel
            double onset = t < 0 ? 0 : Math.Min(1, (t + 0.002) / 0.012);
            double loud = (consonant.Before + ((1 - consonant.Before) * onset)) * (1 - (0.25 * Math.Clamp(t / 0.25, 0, 1)));
            if (t > length)
                loud *= 1 - ((t - length) / release);
            loud *= (1 + ((random.NextDouble() - 0.5) * 0.08)) * (isWeak ? 1 - Croak : 1);

            for (int f = 0; f < vowel.Length; f++)
            {
                double start = f < consonant.Formants.Length ? consonant.Formants[f] : vowel[f].Hz;
                double formant = start + ((vowel[f].Hz - start) * open);
                if (f == 0)
                    formant = Math.Max(formant, hz * 1.02); // singers open the mouth for high notes
                double gain = loud * Sound.Gain(vowel[f].Db) * (f == 0 ? 1 : 0.25 + (0.75 * open));
                AddDampedSine(to, (note.Time + t + late) * Sound.Rate, formant, vowel[f].Width, gain, f < 2 ? 0.002 : f < 5 ? 0.001 : 0.0004);
            }

            // The fundamental. Without it, a voice with high formants would seem to sing at their pitch.
            AddDampedSine(to, (note.Time + t + late) * Sound.Rate, hz, hz * 0.3, loud * Sound.Gain(Chest), 0.002);

            t += 1 / hz;
        }

        Breathe(to, (int)((note.Time + late) * Sound.Rate), length, consonant, vowel, random);
    }

    private void Breathe(float[] to, int at, double length, Consonant consonant, Formant[] vowel, Random random)
    {
        Filter air = Filter.BandPass(vowel[1].Hz, 2), puff = Filter.BandPass(consonant.Formants[1] * 2, 1);
        for (int i = 0; i < length * Sound.Rate && at + i < to.Length; i++)
        {
            double t = (double)i / Sound.Rate, noise = (random.NextDouble() * 2) - 1;
            to[at + i] += air.Next((float)(noise * Breath * Math.Min(1, t / 0.02) * Math.Min(1, (length - t) / 0.03)));
            to[at + i] += puff.Next((float)(noise * consonant.Noise * 0.5 * Math.Exp(-t / 0.006)));
        }
    }
}
