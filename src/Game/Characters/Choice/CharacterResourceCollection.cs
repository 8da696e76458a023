using System.Text.Json.Serialization;

namespace LanternBeat.Characters;

/// <summary>All characters for one role.</summary>
public sealed class CharacterResourceCollection
{
    // Prefixes of the keys under which unlocked characters are stored.
    public const string PLAYER_PREFIX = "";
    public const string COMPANION_PREFIX = "GF-";
    public const string OP_PREFIX = "OP-";

    /// <summary>"players", "companions" or "opponents".</summary>
    public string name = "";

    public List<CharacterResource> characterResources = [];

    [JsonIgnore]
    public IReadOnlyList<CharacterResource> Resources => characterResources;

    /// <summary>Finds a character by its id, in upper or lower case. Returns null if there is none.</summary>
    public CharacterResource? Find(string id) => characterResources.Find(r => string.Equals(r.Id, id, StringComparison.OrdinalIgnoreCase));
}
