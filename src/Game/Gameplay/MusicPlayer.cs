using Engine;
using LanternBeat.Content;

namespace LanternBeat.Gameplay;

/// <summary>Plays the music and the singing of a song in step.</summary>
public class MusicPlayer : Component
{
    public event Action? onLoadMusicCompleted, onLoadMusicError;

    public Song? playingSong { get; protected set; }

    public virtual void LoadSongAudio(Song song, MapData? stage) => onLoadMusicError?.Invoke();

    public virtual void LoadSongAudio(Song song, Sound clip) => onLoadMusicCompleted?.Invoke();

    public virtual void Play() { }

    public virtual void Pause() { }

    public virtual void ChangeTime(float seconds) { }

    public virtual float GetTime() => 0;

    public virtual float GetLength() => 0;

    public virtual void ChangePlaybackSpeed(float speed) { }

    /// <param name="isVoice">The singing, else the music.</param>
    /// <param name="factor">Of the volume chosen in the settings.</param>
    public virtual void SetVolume(bool isVoice, float factor) { }

    public void Dispose() { }
}
