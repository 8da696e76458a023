using System.Collections;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Plays the music and the singing of a song in sync, and provides the song position.</summary>
public class MusicPlayer : Component
{
    private const int Instrumental = 0, Voices = 1;

    private static readonly Sound?[] Decoded = new Sound?[2];

    private readonly float[] factors = [1, 1];
    private SongTrack? track;
    private Routine? loading;
    private float place;

    /// <summary>Raised when the song can be played.</summary>
    public event Action? onLoadMusicCompleted;

    /// <summary>Raised if the song can't be played, once for each load.</summary>
    public event Action? onLoadMusicError;

    public Song? playingSong { get; protected set; }

    /// <summary>Seconds by which the song position is ahead of the sound. Charts, beats and notes are delayed by the same time.</summary>
    public static float Lead => GameConfig.DELAY_TIME_PLAY_MUSIC + GameConfig.DELAY_TIME_CUSTOM_DEFAULT;

    /// <summary>Song position from which the sound is heard: the start after a jump or during a count-in, later the current position.</summary>
    public float Place => Math.Max(place, GetTime());

    public bool IsPlaying => track?.IsPlaying == true;

    public virtual bool IsAudioReady => track is not null;

    /// <summary>Loads the music that the stage brings along, else the song's own files.</summary>
    public virtual void LoadSongAudio(Song song, MapData? stage)
    {
        var (music, singing) = stage?.OpenMusic() is { } packed
            ? (packed, song.hasVocal ? stage.musicVoice : null)
            : (SongFiles.Find(song.GetInstAudioName() ?? song.GetFileIdOrId()), song.hasVocal ? SongFiles.Find(song.GetVoicesAudioName()) : null);
        loading = StartLoading(song, WaitUntilDecoded(song, music, singing));
    }

    /// <summary>Loads other music in place of the song's own, without singing.</summary>
    public virtual void LoadSongAudio(Song song, Sound clip)
    {
        song.hasVocal = false;
        loading = StartLoading(song, WaitUntilDecoded(song, clip, null));
    }

    public virtual void Play() => track?.Play();

    public virtual void Pause() => track?.Pause();

    /// <summary>Jumps to a song position in seconds.</summary>
    public virtual void ChangeTime(float seconds)
    {
        place = seconds;
        track?.Seek(Math.Max(0, seconds - Lead));
    }

    /// <summary>Starts the song's time some seconds before the music, so that notes can reach the line.</summary>
    public virtual void CountIn(float seconds)
    {
        place = Place;
        track?.Seek(Math.Max(0, place - Lead), seconds);
    }

    /// <summary>Returns the song position in seconds, which stays the same for a whole frame. During a count-in it lies before the start.</summary>
    public virtual float GetTime() => track is null ? 0 : (float)Math.Min(track.Time + Lead, track.Length);

    /// <summary>Returns the song position at a moment shortly before this frame, such as that of a touch.</summary>
    public virtual float GetTimeAt(double moment) => track is null ? 0 : (float)Math.Min(track.TimeAt(moment) + Lead, track.Length);

    /// <summary>Returns the mixer's tick at which a sound must start to be heard at a time of the chart.</summary>
    public virtual long TickAt(float seconds) => track?.TickAt(seconds) ?? 0;

    public virtual float GetLength() => (float)(track?.Length ?? 0);

    public virtual void ChangePlaybackSpeed(float speed)
    {
        if (track is not null)
            track.Speed = speed;
    }

    /// <param name="isVoice">Whether the singing is meant, not the music.</param>
    /// <param name="factor">Factor on the volume from the settings.</param>
    public virtual void SetVolume(bool isVoice, float factor) => factors[isVoice ? Voices : Instrumental] = factor;

    /// <summary>Volume factor of the singing; 0 while it is muted.</summary>
    internal float Singing => factors[Voices];

    /// <summary>Volume factor for music and singing, from 0 to 1.</summary>
    public float Level { get; set; } = 1;

    public void Dispose()
    {
        loading?.Stop();
        track?.Release();
        track = null;
    }

    /// <summary>Frees the music of a stage that was loaded, unless it is that of the last song.</summary>
    internal static void Free(MapData? stage)
    {
        foreach (var sound in (ReadOnlySpan<Sound?>)[stage?.musicInst, stage?.musicVoice])
            if (!Decoded.Contains(sound))
                sound?.Unload();
    }

    /// <summary>Unloads the song before this one. Decoded songs take much memory, but the last one is kept to be played again at once.</summary>
    internal static void KeepOnly(Sound? music, Sound? singing)
    {
        foreach (var old in Decoded)
            if (old != music && old != singing)
                old?.Unload();
        (Decoded[Instrumental], Decoded[Voices]) = (music, singing);
    }

    protected override void OnUpdate()
    {
        float level = Level * (PlaySetup.Current.Own?.Level ?? 1) * AudioManager2.Instance.OverallVolume * AudioManager2.SongLevel;
        for (int i = 0; i < factors.Length; i++)
            track?.SetStemVolume(i, factors[i] * level);
    }

    protected override void OnDestroy() => Dispose();

    protected void FailToLoad() => onLoadMusicError?.Invoke();

    private Routine StartLoading(Song song, IEnumerator steps)
    {
        Dispose();
        (playingSong, Level) = (song, 1);   // the song before may have faded out
        SetVolume(isVoice: true, 1);
        return StartRoutine(steps);
    }

    private IEnumerator WaitUntilDecoded(Song song, Sound? music, Sound? singing)
    {
        KeepOnly(music, singing);
        float start = PlaySetup.Current.Start;
        while (IsDecoding(music, start) || IsDecoding(singing, start))
            yield return null;

        if (music?.ClipFrom(start) is not { } clip || song.hasVocal && singing?.ClipFrom(start)?.Rate != clip.Rate)
        {
            Log.Error($"The music of {song.id} can't be played: all of its tracks must be there, with one rate.");
            FailToLoad();
            yield break;
        }

        // Without singing the second stem is silence, so that volumes need no special case.
        track = new(clip, singing?.ClipFrom(start) ?? Silence(clip));
        ChangeTime(Lead);
        DebugLogger.Log($"Load song complete  audio 1 {(singing is null ? "" : " audio 2")}");
        onLoadMusicCompleted?.Invoke();
    }

    private static bool IsDecoding(Sound? sound, float start) => sound is { IsReady: false } && sound.ClipFrom(start) is null;

    private static Clip Silence(Clip like) => new([], like.Channels, like.Rate);
}
