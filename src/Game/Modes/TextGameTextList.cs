namespace LanternBeat.Modes;

/// <summary>Words of about the same length.</summary>
public sealed class TextGameTextList
{
    /// <summary>Seconds to find one of them.</summary>
    public float time;

    /// <summary>How often one of them is chosen, beside the other groups.</summary>
    public float percent;

    public List<string> listText = [];
}
