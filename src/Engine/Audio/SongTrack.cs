namespace Engine;

/// <summary>A song to play along with: its stems play in sync, and its time is what is heard. It begins paused.</summary>
public sealed class SongTrack
{
    private readonly Voice voice;
    private readonly SongClock clock;
    private double latchedAt;

    public SongTrack(params ReadOnlySpan<Clip> stems)
    {
        using (Sounds.Mixer.Hold())
        {
            voice = Sounds.Mixer.Play(stems);
            voice.StaysAtEnd = true;
            voice.StandBy();
        }

        foreach (var stem in stems)
            Length = Math.Max(Length, stem.Seconds);
        clock = Sounds.Follow(this, voice);
        Seek(0);
    }

    /// <summary>Seconds of the song, as heard now. The same during a whole frame, and negative while it counts in.</summary>
    public double Time => clock.Time;

    public double Length { get; }

    public bool IsPlaying { get; private set; }

    /// <summary>2 plays twice as fast, and an octave higher.</summary>
    public double Speed
    {
        get => voice.Pitch;
        set => voice.Pitch = value;
    }

    public void Play()
    {
        IsPlaying = true;
        voice.Resume();
    }

    public void Pause()
    {
        IsPlaying = false;
        voice.Pause();
    }

    /// <summary>Continues at another position.</summary>
    /// <param name="seconds">Position from which the song is heard.</param>
    /// <param name="countIn">How many seconds before that the time begins, in silence.</param>
    public void Seek(double seconds, double countIn = 0)
    {
        clock.Seek(seconds, countIn);
        if (IsPlaying)
            voice.Resume();   // it may have reached its end
    }

    /// <summary>Returns the time of the song at a moment shortly before this frame, such as that of a touch.</summary>
    public double TimeAt(double moment) => IsPlaying ? Time + Math.Min(0, moment - latchedAt) * Speed : Time;

    /// <summary>Returns the moment at which a time of the song is heard.</summary>
    internal double MomentOf(double time) => latchedAt + (time - Time) / Math.Max(Speed, 0.01);

    /// <summary>Returns the tick at which a sound must start to fall on a position in the song.</summary>
    public long TickAt(double seconds) => voice.TickAt(seconds);

    public void SetStemVolume(int stem, float volume) => voice.SetStemVolume(stem, volume);

    /// <summary>Ends the song.</summary>
    /// <param name="fade">In seconds.</param>
    public void Release(double fade = Voice.ShortestFade)
    {
        IsPlaying = false;
        voice.Release(fade);
        Sounds.Leave(this);
    }

    internal void Latch(double now)
    {
        latchedAt = now;
        clock.Latch(now);
    }
}
