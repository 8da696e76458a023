using System.Text.Json;
using Engine;
using LanternBeat.Chart;

namespace LanternBeat.Characters;

/// <summary>A character's voice: a clip of sung notes and where each of them lies.</summary>
public sealed class SoundFontData
{
    private const int Octave = 12;

    private static readonly JsonSerializerOptions Format = new() { IncludeFields = true, AllowTrailingCommas = true };

    public SoundFontData(Sound clip, TextAsset? description)
    {
        (SfzClip, SfzTextAsset) = (clip, description);
        if (description is not null)
            Read(description.Text);
    }

    /// <summary>By key.</summary>
    public List<SFZItem> Items { get; private set; } = [];

    public int averageKey { get; private set; }

    /// <summary>Semitones that bring a chart's melody into the voice's range; whole octaves.</summary>
    public int offsetKey { get; private set; }

    public Sound SfzClip { get; }

    public TextAsset? SfzTextAsset { get; }

    public void ComputeOffsetKey(LevelData chart) => ComputeOffsetKey(chart.averagePlayerMidi);

    public void ComputeOffsetKey(int averageMidi) => offsetKey = (averageKey - averageMidi) / Octave * Octave;

    /// <summary>The region for a note, or null if the voice has none at all.</summary>
    public SFZItem? FindItem(int note) =>
        Items.Find(i => i.key == note)
        ?? Items.Find(i => i.lokey <= note && note <= i.hikey)
        ?? Items.Find(i => i.key >= note)
        ?? Items.LastOrDefault();

    private void Read(string text)
    {
        var items = JsonSerializer.Deserialize<List<SFZItem>>(text, Format) ?? [];
        items.RemoveAll(static i => i is { pitch_keycenter: 0, key: -1 });
        if (items.Exists(static i => i.key != -1))
            items.RemoveAll(static i => i.key == -1);
        if (items.Count == 0)
            return;

        averageKey = items.Sum(static i => i.GetPitchKey) / items.Count;
        if (averageKey == 0)
            averageKey = items[0].GetPitchKey;
        Items = [.. items.OrderBy(static i => i.key)];
    }
}
