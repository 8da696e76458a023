namespace Engine;

/// <summary>Plays short sounds on a pool of voices, without allocations.</summary>
/// <param name="maxVoices">Polyphony: the number of sounds at once. A further one steals the first voice of the pool.</param>
public sealed class VoicePool(Mixer mixer, int maxVoices)
{
    private readonly List<Voice> voices = [];
    private Voice? spare;
    private Voice? newest;
    private Clip? newestClip;
    private long newestTick;

    public int MaxVoices { get; set; } = maxVoices;

    /// <summary>Seconds in which the same sound is heard only once, since several at a time would add up to a bang.</summary>
    public double Apart { get; set; }

    public int Playing
    {
        get
        {
            int playing = 0;
            for (int i = 0; i < voices.Count; i++)
                playing += voices[i].IsFinished ? 0 : 1;
            return playing;
        }
    }

    /// <summary>Plays a clip. The voice that this returns can be set up but not kept, since it will play something else later.</summary>
    public Voice Play(Clip clip, float volume = 1, double pitch = 1, double from = 0, long atTick = 0)
    {
        long tick = Math.Max(atTick, mixer.Tick);
        if (newest is not null && clip == newestClip && Math.Abs(tick - newestTick) < Apart * Mixer.Rate)
            return newest;
        (newestClip, newestTick) = (clip, tick);
        return newest = Begin(clip, volume, pitch, from, atTick);
    }

    private Voice Begin(Clip clip, float volume, double pitch, double from, long atTick)
    {
        int index = 0;
        while (index < voices.Count && !voices[index].IsFinished)
            index++;

        if (index < voices.Count)
        {
            mixer.PlayAgain(voices[index], clip, volume, pitch, from, atTick);
            return voices[index];
        }

        if (voices.Count < MaxVoices)
        {
            voices.Add(mixer.Play([clip], volume, pitch, from, atTick));
            return voices[^1];
        }

        // The stolen voice still fades out, so another one takes its place meanwhile.
        var stolen = voices[0];
        stolen.Release();
        if (spare is { IsFinished: true })
            mixer.PlayAgain(voices[0] = spare, clip, volume, pitch, from, atTick);
        else
            voices[0] = mixer.Play([clip], volume, pitch, from, atTick);
        spare = stolen;
        return voices[0];
    }

    /// <summary>Sets the volume of all sounds that are playing.</summary>
    public void SetVolume(float volume)
    {
        for (int i = 0; i < voices.Count; i++)
            voices[i].Volume = volume;
    }

    /// <summary>Multiplies the speed, and with it the pitch, of all sounds that are playing.</summary>
    public void ChangeSpeed(double factor)
    {
        for (int i = 0; i < voices.Count; i++)
            if (!voices[i].IsFinished)
                voices[i].Pitch *= factor;
    }

    public void Stop()
    {
        for (int i = 0; i < voices.Count; i++)
            voices[i].Release();
    }
}
