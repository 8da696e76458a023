namespace LanternBeat.Gameplay;

/// <summary>The words of one language.</summary>
public sealed class TextGameWords
{
    public List<TextGameTextList> groups = [];
}
