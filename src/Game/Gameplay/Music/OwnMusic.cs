using Engine;
using LanternBeat.Content;

namespace LanternBeat.Gameplay;

/// <summary>A music file of the player's own, made playable.</summary>
/// <param name="Song">Copy of the song whose stage it uses, with its own title.</param>
/// <param name="Chart">Chart that was generated from it.</param>
public sealed record OwnMusic(Sound Sound, Song Song, TextAsset Chart);
