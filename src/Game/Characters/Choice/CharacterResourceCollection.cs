using System.Text.Json.Serialization;
using LanternBeat.Core;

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

    /// <summary>Those that the player can still win.</summary>
    /// <param name="prefix">Of the role.</param>
    public List<CharacterResource> FindByPrefix(string prefix) => characterResources.FindAll(r =>
        r.canUnlockByAds && !r.Id.Contains("default-", StringComparison.Ordinal) && !PlayerProgressStore.IsCharacterUnlocked(prefix, r.Id));

    /// <summary>By its id, whatever the case.</summary>
    public CharacterResource? Find(string id) => characterResources.Find(r => string.Equals(r.Id, id, StringComparison.OrdinalIgnoreCase));
}
