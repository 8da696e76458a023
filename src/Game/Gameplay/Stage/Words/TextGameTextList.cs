namespace LanternBeat.Gameplay;

/// <summary>Words of about the same length, which share a time limit.</summary>
public sealed class TextGameTextList
{
    /// <summary>Seconds to complete one of these words.</summary>
    public float time;

    /// <summary>Chance that a word of this group is chosen, relative to the other groups.</summary>
    public float percent;

    public List<string> listText = [];
}
