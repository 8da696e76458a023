using Engine;
using LanternBeat.Content;

namespace LanternBeat.Gameplay;

/// <summary>Music that the player has brought along.</summary>
/// <param name="Sound">What is heard.</param>
/// <param name="Song">Names it.</param>
/// <param name="Chart">What was made of it.</param>
public sealed record OwnMusic(Sound Sound, Song Song, TextAsset Chart);
