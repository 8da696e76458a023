namespace Engine;

/// <summary>Plays one song at a time. It begins as soon as its first seconds are decoded.</summary>
public sealed class MusicPlayer(Mixer mixer)
{
    private Voice? voice;
    private SongClock? clock;
    private double fade;
    private long startTick;
    private (double Start, double End)? range;

    public Sound? Song { get; private set; }

    /// <summary>Whether the song is heard, or will be once it is decoded.</summary>
    public bool IsPlaying => Song is not null && !IsPaused && (voice is null ? !Song.IsReady || Song.Clip is not null : !voice.IsFinished);

    public bool IsPaused { get; private set; }

    /// <summary>Seconds of the song that have been heard, counted on through its loops. The same during a whole frame.</summary>
    public double Seconds => clock?.Time ?? 0;

    public float Volume
    {
        get;
        set
        {
            field = value;
            voice?.Volume = value;
        }
    } = 1;

    /// <summary>Whether the song, or its range, loops.</summary>
    public bool Loops
    {
        get;
        set
        {
            field = value;
            SetLoop();
        }
    } = true;

    /// <summary>Plays a song, or a part of it, in place of what played before. Null is silence.</summary>
    /// <param name="seconds">How long the old song fades out, and then the new one in.</param>
    /// <param name="part">Beginning and end of the part to play, in seconds; null for the whole song.</param>
    public void Play(Sound? song, double seconds = 0, (double Start, double End)? part = null)
    {
        if (part is { } wanted && !(wanted.Start >= 0 && wanted.End > wanted.Start))
            throw new ArgumentOutOfRangeException(nameof(part), $"There is no song from {wanted.Start} to {wanted.End} s.");
        startTick = seconds > 0 && voice is { IsFinished: false, IsPaused: false } ? mixer.Tick + (long)(seconds * Mixer.Rate) : 0;
        End(seconds);
        (Song, fade, range) = (song, seconds, part);
        Begin();
    }

    public void Stop(double fade = Voice.ShortestFade) => Play(null, fade);

    public void Pause(double fade = Voice.ShortestFade)
    {
        IsPaused = Song is not null;
        voice?.Pause(fade);
    }

    public void Resume(double fade = Voice.ShortestFade)
    {
        IsPaused = false;
        voice?.Resume(fade);
    }

    internal void Advance(DeviceClock device, double latency, double now)
    {
        if (voice is null)
            Begin();
        if (voice is not null)
            clock ??= new(device, voice) { Latency = latency };
        clock?.Latch(now);
    }

    private void Begin()
    {
        if (IsPaused || Song?.ClipFrom(range?.Start ?? 0) is not { } clip)
            return;
        using (mixer.Hold())
        {
            voice = mixer.Play([clip], Volume, from: range?.Start ?? 0, atTick: startTick);
            if (range is { } part)
                voice.End = Math.Clamp((int)(part.End * clip.Rate), 1, clip.Frames);
            if (fade > 0)
                voice.FadeIn(fade);
            SetLoop();
        }
    }

    private void End(double seconds)
    {
        if (seconds > 0)
            voice?.Release(seconds);
        else
            voice?.Release();
        (voice, clock, IsPaused) = (null, null, false);
    }

    private void SetLoop()
    {
        int start = (int)((range?.Start ?? 0) * (voice?.Rate ?? 0));
        if (Loops && voice is not null && start < voice.End)
            voice.Loop(start, voice.End);
        else
            voice?.EndLoop();
    }
}
