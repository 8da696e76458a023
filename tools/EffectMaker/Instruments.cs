/*
 * Renders short sounds by playing single notes through a software synthesizer. The public methods
 * pick a program and key and lead to Play, which gives each note a Synthesizer of its own over the
 * shared Font, so notes can't cut each other off or leave settings behind. Run splits a string of
 * pitches at its spaces and mixes the notes with staggered starts. Results have the same samples
 * on the left and right, which Applause relies on when it reads only one side.
 */
using MeltySynth;
using SongMaker;

namespace EffectMaker;

/// <summary>Plays single notes on the instruments of the SoundFont.</summary>
public sealed class Instruments(string path)
{
    private const int DrumChannel = 9;

    public SoundFont Font { get; } = new(path);

    public Sound Koto(string pitches, double seconds, double step = 0.012) => Run(107, pitches, seconds, step);

    public Sound Celesta(string pitches, double seconds, double step = 0.012) => Run(8, pitches, seconds, step);

    public Sound Marimba(string pitches, double seconds, double step = 0.012) => Run(12, pitches, seconds, step);

    public Sound Plucked(string pitches, double seconds, double step = 0.012) => Run(45, pitches, seconds, step);

    /// <summary>A wood block, 370 to 1600 Hz.</summary>
    public Sound Block(double hz) => Play(0, 115, (int)Math.Round(74 + 60 * Math.Log2(hz / 879)), 0.16);

    /// <summary>A big festival drum, 60 to 180 Hz.</summary>
    public Sound Taiko(double hz, double seconds) => Play(0, 116, (int)Math.Round(74 + 24 * Math.Log2(hz / 125)), seconds);

    /// <summary>
    /// On the drum channel the key chooses the instrument, not the pitch.
    /// </summary>
    public Sound Castanet() => Play(DrumChannel, 0, 85, 0.1);

    public Sound JingleBells() => Play(DrumChannel, 0, 83, 0.6);

    /// <summary>Distant applause that begins at once and fades out.</summary>
    public Sound Applause(double seconds)
    {
        // Seconds skipped at the start of the recording, where the applause is still swelling.
        // Play is asked for that much more, so that the wanted length remains.
        const double slowStart = 0.9;
        Sound all = Play(0, 126, 62, seconds + slowStart), applause = new(Layers.Frames(seconds));
        // The gain falls in a straight line from 1 at the first frame to almost 0 at the last.
        for (int i = 0, from = Layers.Frames(slowStart); i < applause.Frames; i++)
            applause.Left[i] = applause.Right[i] = all.Left[from + i] * (1 - (float)i / applause.Frames);
        return applause;
    }

    /// <summary>Plays notes one after the other, <paramref name="step"/> seconds apart. All of them keep ringing.</summary>
    private Sound Run(int program, string pitches, double seconds, double step) =>
        Layers.Mix([.. pitches.Split(' ').Select((p, i) => (i * step, 0.0, Play(0, program, Pitch.Parse(p), seconds)))]);

    private Sound Play(int channel, int program, int key, double seconds)
    {
        var synth = new Synthesizer(Font, new SynthesizerSettings(Sound.Rate) { EnableReverbAndChorus = false });
        synth.ProcessMidiMessage(channel, 0xC0, program, 0);
        synth.NoteOn(channel, key, 100);
        // The two sides are added up, so a note that the SoundFont pans to one side ends up in the
        // middle.
        Sound both = new(Layers.Frames(seconds)), centre = new(both.Frames);
        synth.Render(both.Left, both.Right);
        for (int i = 0; i < both.Frames; i++)
            centre.Left[i] = centre.Right[i] = both.Left[i] + both.Right[i];
        // No NoteOff is sent, so the end is made here. The second value is never more than half of
        // the sound: 0.05 for the 0.1 seconds of Castanet.
        return centre.Cut(seconds, Math.Min(0.12, seconds / 2));
    }
}
