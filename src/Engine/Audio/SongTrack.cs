namespace Engine;

/// <summary>A song that is played along to: its stems in step, and the time at which they are heard. It begins paused.</summary>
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
            voice.StandBy();
        }

        foreach (var stem in stems)
            Length = Math.Max(Length, stem.Seconds);
        clock = Sounds.Follow(this, voice);
        Seek(0);
    }

    /// <summary>Seconds of the song, as heard now: the same for everybody in a frame, and negative while it counts in.</summary>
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

    /// <summary>Goes on from another place.</summary>
    /// <param name="seconds">From here on the song is heard.</param>
    /// <param name="countIn">So many seconds earlier its time begins.</param>
    public void Seek(double seconds, double countIn = 0) => clock.Seek(seconds, countIn);

    /// <summary>The time of the song at a moment shortly before this frame, as touches have it.</summary>
    public double TimeAt(double moment) => IsPlaying ? Time + Math.Min(0, moment - latchedAt) * Speed : Time;

    /// <summary>The moment at which a time of the song is heard.</summary>
    internal double MomentOf(double time) => latchedAt + (time - Time) / Math.Max(Speed, 0.01);

    /// <summary>When to start a sound that shall fall on a place in the song.</summary>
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
