/*
 * Renders each part of a score to a sound of its own and mixes them into the finished backing.
 * Play first renders the parts in parallel, then levels, ducks and pans them one by one into mix
 * and reverbSend. After that, the reverb, filters, ducking for voices, compression and final
 * mastering work on the sum, in this order. Sounds and envelopes share the length frames, so one
 * index fits them all.
 */
using MeltySynth;

namespace SongMaker;

/// <summary>Plays and mixes the parts of a song.</summary>
internal sealed class Band(SoundFont font, Score score, int frames)
{
    private const int DrumChannel = 9;
    private const int PowerKit = 16;

    public Sound Play()
    {
        Sound mix = new(frames), reverbSend = new(frames);
        float[] sidechain = Sidechain();
        // Each part has its own synthesizer and sound, so they can be rendered at once. AsOrdered
        // keeps the order of the score, which keeps the rounding of the sums the same. Parts
        // without notes are left out.
        var parts = score.Parts.Where(part => score.Notes[part.Name].Count > 0).AsParallel().AsOrdered().Select(part => (part, Play(part))).ToList();
        foreach (var (part, sound) in parts)
        {
            // All parts get the loudness that the score gives them, whatever plays them.
            float gain = Sound.Gain(part.Level - Mastering.Loudness(sound));
            // Comes after the loudness was measured, so the gain doesn't make up for the ducking.
            for (int i = 0; i < frames && part.Duck > 0; i++)
            {
                sound.Left[i] *= 1 - (part.Duck * sidechain[i]);
                sound.Right[i] *= 1 - (part.Duck * sidechain[i]);
            }

            mix.Add(sound, gain, part.Pan);
            reverbSend.Add(sound, gain * part.ReverbSend, part.Pan);
        }

        mix.Add(Reverb.Of(reverbSend), 1.6f);
        mix.Filter(() => Filter.HighPass(28));
        mix.Filter(() => Filter.Peak(2800, 0.7, -1.5)); // leaves a little space in the spectrum for the voices
        DuckForVoices(mix);
        Mastering.Compress(mix, -12, 1.8, 0.02, 0.2);
        Mastering.Finish(mix, -15.5, -2);
        return mix;
    }

    /// <summary>Ducks the band while somebody sings, but only in the frequency range of voices.</summary>
    private void DuckForVoices(Sound mix)
    {
        // A percentage: 30 takes away 0.3 of the band around 1000 Hz while somebody sings.
        float depth = score.VoiceDucking / 100f;
        float[] singing = Fader.Envelope(score.Sung, frames);
        // One for each side, because a filter remembers earlier samples. Both also run while
        // nobody sings, so they are settled when a voice comes in.
        Filter left = Filter.BandPass(1000, 0.4), right = Filter.BandPass(1000, 0.4);
        for (int i = 0; i < frames; i++)
        {
            mix.Left[i] -= depth * singing[i] * left.Next(mix.Left[i]);
            mix.Right[i] -= depth * singing[i] * right.Next(mix.Right[i]);
        }
    }

    private Sound Play(Part part)
    {
        var sound = new Sound(frames);
        var notes = score.Notes[part.Name];
        if (part.IsOwnSound)
        {
            Synths.Play(part.Sound, notes, part.Octave, sound);
            return sound;
        }

        // Number of frames rendered so far.
        int channel = part.IsDrum ? DrumChannel : 0, done = 0;
        var synth = new Synthesizer(font, new SynthesizerSettings(Sound.Rate) { EnableReverbAndChorus = false, MaximumPolyphony = 64 });
        synth.ProcessMidiMessage(channel, 0xC0, part.IsDrum ? PowerKit : part.Number, 0);
        // A drum has one key for all of its notes, whatever their pitch.
        int Key(Note note) => part.IsDrum ? part.Number : note.Pitch + (12 * part.Octave);
        var events = notes.SelectMany(note => new[] { (note.Time, IsOn: true, Note: note), (Time: note.Time + note.Length, IsOn: false, Note: note) });
        // At equal times false sorts before true, so a note ends before the next begins. The other
        // way round, a repeated key would be stopped as soon as it started.
        foreach (var (time, isOn, note) in events.OrderBy(e => e.Time).ThenBy(e => e.IsOn))
        {
            // Renders up to the event and only then changes the notes. Events after the end are
            // moved to it and render nothing more.
            int at = Math.Min((int)(time * Sound.Rate), frames);
            synth.Render(sound.Left.AsSpan(done, at - done), sound.Right.AsSpan(done, at - done));
            done = at;
            if (isOn)
                synth.NoteOn(channel, Key(note), (int)(note.Velocity * 120));
            else
                synth.NoteOff(channel, Key(note));
        }

        // What still rings after the last event, up to the full length.
        synth.Render(sound.Left.AsSpan(done), sound.Right.AsSpan(done));
        if (part.IsDrum)
            sound.Centre(); // the SoundFont doesn't have its drums in the middle
        return sound;
    }

    /// <summary>Returns the sidechain envelope of the kick, which ducks bass and chords and gives dance music its pulse.</summary>
    private float[] Sidechain()
    {
        float[] sidechain = new float[frames];
        // Each kick rises within 100 frames, which avoids a click, and falls to about 37 percent
        // every 0.09 seconds. Where two overlap, the stronger one counts, so the envelope doesn't
        // add up. The score needs an entry "kick", even if it is empty.
        foreach (var kick in score.Notes["kick"])
            for (int i = 0, at = (int)(kick.Time * Sound.Rate); i < Sound.Rate * 0.3 && at + i < frames; i++)
                sidechain[at + i] = Math.Max(sidechain[at + i], kick.Velocity * Math.Min(1, i / 100f) * MathF.Exp(-i / (0.09f * Sound.Rate)));
        return sidechain;
    }
}
