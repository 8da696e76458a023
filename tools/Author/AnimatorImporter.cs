namespace Author;

/// <summary>The key words by which the movements of a sheet are known.</summary>
public sealed class AnimatorImporter
{
    /// <summary>Left, right, up and down, as the sheet calls them.</summary>
    public string[] characterKeywords = ["left", "right", "up", "down"];

    /// <summary>The first that matches names a movement. Asked before those that follow from <see cref="characterKeywords"/>.</summary>
    public MappingKey[] mappingKeys = [];

    public string idleStateName = "Idle";

    /// <summary>Movements that no key word knows keep their own names; else they are left out.</summary>
    public bool isKeepOtherAnim = true;

    /// <summary>Leaves out so many frames at the beginning and the end of each movement.</summary>
    public int stripAnimStartOffset, stripAnimEndOffset;

    /// <summary>Seconds of a frame.</summary>
    public float animTime = 0.1f;

    // The lanes of the four words above.
    private static readonly int[] Lanes = [0, 3, 2, 1];

    /// <summary>The usual ones without a file.</summary>
    public static AnimatorImporter Read(string? path)
    {
        var words = path is null ? new() : JsonFile.Read<AnimatorImporter>(path);
        return words.characterKeywords.Length == Lanes.Length ? words
            : throw new FormatException($"{path}: characterKeywords are four words, for left, right, up and down");
    }

    /// <summary>What the game calls a movement; null for one to leave out.</summary>
    public string? NameOf(string movement) =>
        mappingKeys.Concat(Usual()).FirstOrDefault(key => key.Matches(movement))?.mappingKey ?? (isKeepOtherAnim ? movement : null);

    private IEnumerable<MappingKey> Usual()
    {
        foreach (var (word, lane) in characterKeywords.Zip(Lanes))
        {
            yield return new() { key = word + " miss", mappingKey = $"MissNote{lane}" };
            yield return new() { key = word, notKey = "miss,alt", mappingKey = $"Sing{lane}" };
        }

        yield return new() { mappingKey = idleStateName };
    }
}

/// <summary>A name for all movements with a certain word.</summary>
public sealed class MappingKey
{
    /// <summary>Only the first of several, divided by commas, counts.</summary>
    public string key = "idle";

    /// <summary>Words that rule a movement out, divided by commas.</summary>
    public string notKey = "";

    public string mappingKey = "";

    public bool Matches(string movement) =>
        movement.Contains(key.Split(',')[0].Trim(), StringComparison.OrdinalIgnoreCase)
        && !notKey.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Any(word => movement.Contains(word, StringComparison.OrdinalIgnoreCase));
}
