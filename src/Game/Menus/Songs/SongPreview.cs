using System.Collections;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;

namespace LanternBeat.Menus;

/// <summary>Plays the preview of a song in place of the menu's music, until <see cref="Stop"/> brings that back.</summary>
public sealed class SongPreview : Singleton<SongPreview>
{
    private SongTrack? track;
    private Routine? loading;

    /// <summary>The song that plays or is being loaded.</summary>
    public Song? Song { get; private set; }

    public bool IsLoading => loading is { IsDone: false };

    public bool IsPlaying => track?.IsPlaying == true;

    /// <summary>Position in seconds.</summary>
    public float Time => (float)Math.Max(0, track?.Time ?? 0);

    public float Length => (float)(track?.Length ?? 0);

    /// <summary>Raised when the preview has played to its end.</summary>
    public SceneEvent onEnded { get; } = new();

    public SceneEvent onFailed { get; } = new();

    /// <summary>Plays a preview from its beginning. It replaces the one that plays or is still loading, also if the song has none.</summary>
    public void Play(Song song)
    {
        if (song == Song)
            return;
        if (song.MusicPreviewAssetUrl.Length == 0)
        {
            Stop();
            return;
        }

        Release();
        Song = song;
        loading = StartRoutine(Load(song));
    }

    public void Pause() => track?.Pause();

    public void Resume() => track?.Play();

    public void Seek(float seconds) => track?.Seek(seconds);

    /// <summary>Ends the preview and returns to the menu's music.</summary>
    public void Stop()
    {
        if (Song is null)
            return;
        Release();
        var menu = AudioManager2.Instance;
        if (menu.GetBgmClip() is not null && !menu.IsPlayingBGM())   // it still plays while a preview is being loaded
            menu.PlayBGM();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Scenes.Left.Add(_ => Release());   // a play brings its own music
    }

    protected override void OnUpdate()
    {
        if (track is null)
            return;
        track.SetStemVolume(0, Sounds.Music.Volume);
        if (track.IsPlaying && track.Time >= track.Length)
        {
            track.Pause();
            track.Seek(0);
            onEnded.Invoke();
            if (!IsPlaying && MusicPlayerScreen.ins is not { IsShown: true })
                Stop();   // nobody could play it again
        }
    }

    private IEnumerator Load(Song song)
    {
        DebugLogger.Log($"Start play streaming audio: {song.MusicPreviewAssetUrl}");
        Sound? found = null;
        yield return SoundFetch.Load(song.MusicPreviewAssetUrl, sound => found = sound);
        if (found?.Clip is not { } clip)
        {
            Stop();
            onFailed.Invoke();
            yield break;
        }

        AudioManager2.Instance.PauseBGM();
        track = new(clip);
        track.SetStemVolume(0, Sounds.Music.Volume);   // already now, or a moment would be heard even if music is off
        track.Play();
    }

    private void Release()
    {
        loading?.Stop();
        track?.Release(AudioManager2.MusicFade);
        (track, Song) = (null, null);
    }
}
