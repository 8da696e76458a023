using System.Text.Json.Serialization;

namespace LanternBeat.Characters;

/// <summary>The characters of one role.</summary>
public sealed class CharacterResourceCollection
{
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
    public List<CharacterResource> FindByPrefix(string prefix) => [];

    public bool HasPrefix(string prefix) => FindByPrefix(prefix).Count > 0;
}
