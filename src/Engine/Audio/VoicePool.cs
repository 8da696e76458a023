namespace Engine;

/// <summary>Short sounds on voices that are used again and again, so that playing makes no garbage.</summary>
/// <param name="mixer">Where they are heard.</param>
/// <param name="most">So many sound at once; a further one cuts off the first of the pool.</param>
public sealed class VoicePool(Mixer mixer, int most)
{
    private readonly List<Voice> voices = [];
    private Voice? spare;
    private Voice? newest;
    private Clip? newestClip;
    private long newestTick;

    public int Most { get; set; } = most;

    /// <summary>In seconds. A sound that is asked for again sooner is heard once: several at a time would add up to a bang.</summary>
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

    /// <summary>The voice can be set up, but not kept: later it plays something else.</summary>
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
        int place = 0;
        while (place < voices.Count && !voices[place].IsFinished)
            place++;

        if (place < voices.Count)
        {
            mixer.PlayAgain(voices[place], clip, volume, pitch, from, atTick);
            return voices[place];
        }

        if (voices.Count < Most)
        {
            voices.Add(mixer.Play([clip], volume, pitch, from, atTick));
            return voices[^1];
        }

        // What is cut off still fades, so another voice takes its place meanwhile.
        var cutOff = voices[0];
        cutOff.Release();
        if (spare is { IsFinished: true })
            mixer.PlayAgain(voices[0] = spare, clip, volume, pitch, from, atTick);
        else
            voices[0] = mixer.Play([clip], volume, pitch, from, atTick);
        spare = cutOff;
        return voices[0];
    }

    /// <summary>Of all that sounds now.</summary>
    public void SetVolume(float volume)
    {
        for (int i = 0; i < voices.Count; i++)
            voices[i].Volume = volume;
    }

    /// <summary>Lets all that sounds now go on so many times as fast, and as high.</summary>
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
