using Engine;

namespace LanternBeat.Characters;

/// <summary>The characters that can be tried out, with an instrument for each lane.</summary>
public sealed class CharacterConfig
{
    public List<CharacterData> characterData = [];
}

public sealed class CharacterData
{
    public string characterID = "";
    public Picture? characterIcon;

    /// <summary>The name of its template in <c>Characters/stage</c>.</summary>
    public string stageName = "";

    /// <summary>By lane.</summary>
    public List<Sound?> voices = [];

    /// <summary>By lane, the note at which its clip sounds as recorded; for songs without numbers of their own.</summary>
    public List<int> commonInstOffsets = [];

    public List<CharacterSongData> instOffsets = [];

    /// <summary>The first is unlocked with the character.</summary>
    public List<string> songIds = [];

    public List<int> GetInstOffsets(string songId) => instOffsets.Find(s => s.songId == songId)?.instOffsets ?? commonInstOffsets;
}

public sealed class CharacterSongData
{
    public string songId = "";
    public List<int> instOffsets = [];
}
