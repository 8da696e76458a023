namespace Author;

/// <summary>Settings for the import of a sprite sheet. Keywords tell which movement an animation shows.</summary>
public sealed class AnimatorImporter
{
    /// <summary>Words for left, right, up and down in the names on the sheet.</summary>
    public string[] characterKeywords = ["left", "right", "up", "down"];

    /// <summary>Names for certain movements; the first match counts. They come before the names that follow from <see cref="characterKeywords"/>.</summary>
    public MappingKey[] mappingKeys = [];

    public string idleStateName = "Idle";

    /// <summary>Whether movements without a known keyword keep their own names. Otherwise they are left out.</summary>
    public bool isKeepOtherAnim = true;

    /// <summary>Number of frames to leave out at the start and at the end of each movement.</summary>
    public int stripAnimStartOffset, stripAnimEndOffset;

    /// <summary>Duration of a frame in seconds.</summary>
    public float animTime = 0.1f;

    // The lanes of the four words above.
    private static readonly int[] Lanes = [0, 3, 2, 1];

    /// <summary>Reads the settings from a file, or returns the default ones if there is no file.</summary>
    public static AnimatorImporter Read(string? path)
    {
        var words = path is null ? new() : JsonFile.Read<AnimatorImporter>(path);
        return words.characterKeywords.Length == Lanes.Length ? words
            : throw new FormatException($"{path}: characterKeywords are four words, for left, right, up and down");
    }

    /// <summary>Returns the game's name for a movement, or null if it is left out.</summary>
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

/// <summary>Name for all movements that contain a certain word.</summary>
public sealed class MappingKey
{
    /// <summary>Word that the movement must contain. Of several words, separated by commas, only the first one counts.</summary>
    public string key = "idle";

    /// <summary>Words that the movement must not contain, separated by commas.</summary>
    public string notKey = "";

    public string mappingKey = "";

    public bool Matches(string movement) =>
        movement.Contains(key.Split(',')[0].Trim(), StringComparison.OrdinalIgnoreCase)
        && !notKey.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Any(word => movement.Contains(word, StringComparison.OrdinalIgnoreCase));
}
