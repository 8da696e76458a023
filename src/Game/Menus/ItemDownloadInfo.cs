/*
 * Carries a requested download of a song or a character, together with the callbacks of whoever
 * asked for it. Nothing here starts a download or reports its success or failure: the code that
 * runs it does so through the properties, where null means that nobody listens.
 */
using LanternBeat.Characters;
using LanternBeat.Content;

namespace LanternBeat.Menus;

/// <summary>Download that the player has asked for.</summary>
public abstract class ItemDownloadInfo;

public sealed class SongDownloadInfo(Song song, Action<Song>? onSuccess = null, Action<Song>? onFailure = null, Action<float>? onProgress = null) : ItemDownloadInfo
{
    public Song song { get; } = song;

    public Action<Song>? OnSuccess => onSuccess;

    public Action<Song>? OnFailure => onFailure;

    public Action<float>? OnProgress => onProgress;

    /// <summary>From 0 to 1.</summary>
    public float Progress { get; private set; }

    /// <summary>
    /// Stores the value before it calls back, so a listener that reads Progress already sees the
    /// new one.
    /// </summary>
    public void Advance(float progress)
    {
        Progress = progress;
        onProgress?.Invoke(progress);
    }

    public override string ToString() => song.songName;
}

public sealed class CharacterDownloadInfo(
    CharacterResource characterResource, Action<CharacterResource>? onSuccess = null, Action<CharacterResource>? onFailure = null, Action<float>? onProgress = null)
    : ItemDownloadInfo
{
    public CharacterResource characterResource { get; } = characterResource;

    public Action<CharacterResource>? OnSuccess => onSuccess;

    public Action<CharacterResource>? OnFailure => onFailure;

    public Action<float>? OnProgress => onProgress;
}
