namespace LanternBeat.Characters;

/// <summary>A character made of animated pictures.</summary>
public sealed class CharacterGif : Character
{
    public CharacterGifData? characterData;

    /// <summary>Reads the record and its pictures again.</summary>
    public void RefreshGif()
    {
    }
}
