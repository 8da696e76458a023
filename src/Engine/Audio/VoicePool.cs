namespace Engine;

/// <summary>Short sounds on voices that are used again and again, so that playing makes no garbage.</summary>
/// <param name="mixer">Where they are heard.</param>
/// <param name="most">So many sound at once; a further one cuts off the first of the pool.</param>
public sealed class VoicePool(Mixer mixer, int most)
{
    private readonly List<Voice> voices = [];

    public int Most { get; set; } = most;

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
        for (int i = 0; i < voices.Count; i++)
        {
            if (!voices[i].IsFinished)
                continue;
            mixer.PlayAgain(voices[i], clip, volume, pitch, from, atTick);
            return voices[i];
        }

        var added = mixer.Play([clip], volume, pitch, from, atTick);
        if (voices.Count < Most)
        {
            voices.Add(added);
            return added;
        }

        voices[0].Release();   // it still fades, so it isn't used again at once
        return voices[0] = added;
    }

    /// <summary>Of all that sounds now.</summary>
    public void SetVolume(float volume)
    {
        for (int i = 0; i < voices.Count; i++)
            voices[i].Volume = volume;
    }

    public void Stop()
    {
        for (int i = 0; i < voices.Count; i++)
            voices[i].Release();
    }
}
