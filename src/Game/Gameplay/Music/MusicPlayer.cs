using System.Collections;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;

namespace LanternBeat.Gameplay;

/// <summary>Plays the music and the singing of a song in step, and tells its time.</summary>
public class MusicPlayer : Component
{
    private const int Instrumental = 0, Voices = 1;

    private static readonly Sound?[] Decoded = new Sound?[2];

    private readonly float[] factors = [1, 1];
    private SongTrack? track;
    private Routine? loading;
    private float place;

    /// <summary>The song can be played.</summary>
    public event Action? onLoadMusicCompleted;

    /// <summary>The song can't be played. Comes once for each load.</summary>
    public event Action? onLoadMusicError;

    public Song? playingSong { get; protected set; }

    /// <summary>
    /// By so many seconds the position in a song runs ahead of what is heard. Charts, beats and notes are placed with
    /// the same delay, so all of them fall on the sound.
    /// </summary>
    public static float Lead => GameConfig.DELAY_TIME_PLAY_MUSIC + GameConfig.DELAY_TIME_CUSTOM_DEFAULT;

    /// <summary>The position from which on the song is heard, once it plays.</summary>
    public float Place => Math.Max(place, GetTime());

    public bool IsPlaying => track?.IsPlaying == true;

    public virtual bool IsAudioReady => track is not null;

    /// <summary>Loads what the stage brings along, else the song's own files.</summary>
    public virtual void LoadSongAudio(Song song, MapData? stage)
    {
        var (music, singing) = stage?.musicInst is { } packed
            ? (packed, song.hasVocal ? stage.musicVoice : null)
            : (SongFiles.Find(song.GetInstAudioName() ?? song.GetFileIdOrId()), song.hasVocal ? SongFiles.Find(song.GetVoicesAudioName()) : null);
        loading = StartLoading(song, WaitUntilDecoded(song, music, singing));
    }

    /// <summary>Plays something else than the song's own music. Nobody sings to it.</summary>
    public virtual void LoadSongAudio(Song song, Sound clip)
    {
        song.hasVocal = false;
        loading = StartLoading(song, WaitUntilDecoded(song, clip, null));
    }

    public virtual void Play() => track?.Play();

    public virtual void Pause() => track?.Pause();

    /// <summary>Goes on from another place.</summary>
    public virtual void ChangeTime(float seconds)
    {
        place = seconds;
        track?.Seek(Math.Max(0, seconds - Lead));
    }

    /// <summary>Lets the time begin earlier than the music, so that notes can come up to it.</summary>
    public virtual void CountIn(float seconds)
    {
        place = Place;
        track?.Seek(Math.Max(0, place - Lead), seconds);
    }

    /// <summary>The position in the song, the same for everybody in a frame; before the song's start while it counts in.</summary>
    public virtual float GetTime() => track is null ? 0 : (float)Math.Min(track.Time + Lead, track.Length);

    /// <summary>The position at a moment shortly before this frame, as touches have it.</summary>
    public virtual float GetTimeAt(double moment) => track is null ? 0 : (float)Math.Min(track.TimeAt(moment) + Lead, track.Length);

    /// <summary>When to start a sound that shall fall on a place of the chart.</summary>
    public virtual long TickAt(float seconds) => track?.TickAt(seconds) ?? 0;

    public virtual float GetLength() => (float)(track?.Length ?? 0);

    public virtual void ChangePlaybackSpeed(float speed)
    {
        if (track is not null)
            track.Speed = speed;
    }

    /// <param name="isVoice">The singing, else the music.</param>
    /// <param name="factor">Of the volume chosen in the settings.</param>
    public virtual void SetVolume(bool isVoice, float factor) => factors[isVoice ? Voices : Instrumental] = factor;

    /// <summary>0 while nobody is heard singing.</summary>
    internal float Singing => factors[Voices];

    /// <summary>Of all that is heard, from 0 to 1.</summary>
    public float Level { get; set; } = 1;

    public void Dispose()
    {
        loading?.Stop();
        track?.Release();
        track = null;
    }

    protected override void OnUpdate()
    {
        for (int i = 0; i < factors.Length; i++)
            track?.SetStemVolume(i, factors[i] * Level * AudioManager2.Instance.OverallVolume * AudioManager2.SongLevel);
    }

    protected override void OnDestroy() => Dispose();

    protected void FailToLoad() => onLoadMusicError?.Invoke();

    private Routine StartLoading(Song song, IEnumerator steps)
    {
        Dispose();
        playingSong = song;
        return StartRoutine(steps);
    }

    /// <summary>A decoded song takes much memory, so only the last is kept: who plays it again doesn't wait.</summary>
    private static void KeepOnly(Sound? music, Sound? singing)
    {
        foreach (var old in Decoded)
            if (old != music && old != singing)
                old?.Unload();
        (Decoded[Instrumental], Decoded[Voices]) = (music, singing);
    }

    private IEnumerator WaitUntilDecoded(Song song, Sound? music, Sound? singing)
    {
        KeepOnly(music, singing);
        float start = LevelController.ins?.startTimeCustom ?? 0;
        while (IsOnItsWay(music, start) || IsOnItsWay(singing, start))
            yield return null;

        if (music?.ClipFrom(start) is not { } clip || song.hasVocal && singing?.ClipFrom(start) is null)
        {
            Log.Error($"The music of {song.id} can't be played.");
            FailToLoad();
            yield break;
        }

        // Without singing the second stem is the first, unheard: then volumes need no second way.
        track = new(clip, singing?.ClipFrom(start) ?? Silence(clip));
        ChangeTime(Lead);
        DebugLogger.Log($"Load song complete  audio 1 {(singing is null ? "" : " audio 2")}");
        onLoadMusicCompleted?.Invoke();
    }

    private static bool IsOnItsWay(Sound? sound, float start) => sound is { IsReady: false } && sound.ClipFrom(start) is null;

    private static Clip Silence(Clip like) => new([], like.Channels, like.Rate);
}
