using Engine;
using LanternBeat.Content;

namespace LanternBeat.Gameplay;

/// <summary>A music file of the player's own, made playable.</summary>
/// <param name="Song">Copy of the song whose stage it uses, with its own title.</param>
/// <param name="Chart">Chart that was generated from it.</param>
public sealed record OwnMusic(Sound Sound, Song Song, TextAsset Chart)
{
    private const float SongLoudness = 0.165f;   // of the game's songs, music and singing together

    /// <summary>Mean volume of the file, from 0 to 1.</summary>
    public float Loudness { get; init; }

    /// <summary>Factor that makes loud music as loud as the game's songs. Quiet music isn't amplified, since its peaks could be distorted.</summary>
    public float Level => Math.Min(1, SongLoudness / Loudness);
}
