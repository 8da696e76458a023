namespace LanternBeat.Characters;

/// <summary>The record of a character made of animated pictures. Its members are those of its file.</summary>
public sealed class CharacterGifData
{
    public string id = "";
}
