using System.Text.Json;
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Characters;

/// <summary>Voice of a character: a clip of sung notes, and where each note lies in it.</summary>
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

    /// <summary>Regions of the clip, sorted by key.</summary>
    public List<SFZItem> Items { get; private set; } = [];

    public int averageKey { get; private set; }

    /// <summary>Semitones added to a chart's melody so that it fits the voice's range; always whole octaves.</summary>
    public int offsetKey { get; private set; }

    public Sound SfzClip { get; }

    public TextAsset? SfzTextAsset { get; }

    /// <param name="isOpponent">Whether the voice sings the opponent's part. The opponent's notes count then, if the chart has any.</param>
    public void ComputeOffsetKey(LevelData chart, bool isOpponent = false) =>
        ComputeOffsetKey(isOpponent && chart.opMidiCount > 0 ? chart.averageOpMidi : chart.averagePlayerMidi);

    public void ComputeOffsetKey(int averageMidi) => offsetKey = (averageKey - averageMidi) / Octave * Octave;

    /// <summary>Returns the region that fits a note best, or null if the voice has no regions.</summary>
    public SFZItem? FindItem(int note)
    {
        SFZItem? around = null, above = null;
        for (int i = 0; i < Items.Count; i++)
        {
            var item = Items[i];
            if (item.key == note)
                return item;
            if (item.lokey <= note && note <= item.hikey)
                around ??= item;
            if (item.key > note)
                above ??= item;
        }

        return around ?? above ?? (Items.Count > 0 ? Items[^1] : null);
    }

    private void Read(string text)
    {
        var items = Parse(text);
        items.RemoveAll(static i => i is null or { pitch_keycenter: 0, key: -1 });
        if (items.Exists(static i => i.key != -1))
            items.RemoveAll(static i => i.key == -1);
        if (items.Count == 0)
        {
            DebugLogger.LogError($"ERROR SOUNDFONT {SfzClip.Path}");
            return;
        }

        averageKey = items.Sum(static i => i.GetPitchKey) / items.Count;
        if (averageKey == 0)
            averageKey = items[0].GetPitchKey;
        DebugLogger.Log($"Sfz item count {items.Count} average key {averageKey}");
        Items = [.. items.OrderBy(static i => i.key)];
    }

    private static List<SFZItem> Parse(string text)
    {
        try
        {
            return JsonSerializer.Deserialize<List<SFZItem>>(text, Format) ?? [];
        }
        catch (JsonException wrong)
        {
            Log.Error($"A voice can't be read: {wrong.Message}");   // it may belong to a downloaded stage, and the song can go on without it
            return [];
        }
    }
}
