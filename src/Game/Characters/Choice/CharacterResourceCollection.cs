using System.Text.Json.Serialization;

namespace LanternBeat.Characters;

/// <summary>The characters of one role.</summary>
public sealed class CharacterResourceCollection
{
    // They begin the keys under which unlocked characters are stored.
    public const string PLAYER_PREFIX = "";
    public const string COMPANION_PREFIX = "GF-";
    public const string OP_PREFIX = "OP-";

    /// <summary>"players", "companions" or "opponents".</summary>
    public string name = "";

    public List<CharacterResource> characterResources = [];

    [JsonIgnore]
    public IReadOnlyList<CharacterResource> Resources => characterResources;

    /// <summary>By its id, whatever the case.</summary>
    public CharacterResource? Find(string id) => characterResources.Find(r => string.Equals(r.Id, id, StringComparison.OrdinalIgnoreCase));
}
