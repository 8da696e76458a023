using Engine;

namespace LanternBeat.Characters;

/// <summary>The characters that can be tried out in the sound check, with an instrument for each lane.</summary>
public sealed class CharacterConfig
{
    public List<CharacterData> characterData = [];
}

public sealed class CharacterData
{
    public string characterID = "";
    public Picture? characterIcon;

    /// <summary>Name of its template in <c>Characters/stage</c>.</summary>
    public string stageName = "";

    /// <summary>Instrument of each lane.</summary>
    public List<Sound?> voices = [];

    /// <summary>For each lane, the note at which its instrument sounds as recorded. Used for songs that aren't in <see cref="instOffsets"/>.</summary>
    public List<int> commonInstOffsets = [];

    public List<CharacterSongData> instOffsets = [];

    /// <summary>Songs of this character. The first is unlocked together with it.</summary>
    public List<string> songIds = [];

    public List<int> GetInstOffsets(string songId) => instOffsets.Find(s => s.songId == songId)?.instOffsets ?? commonInstOffsets;
}

public sealed class CharacterSongData
{
    public string songId = "";
    public List<int> instOffsets = [];
}
