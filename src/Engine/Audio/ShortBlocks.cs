using System.Reflection;
using NLayer;

namespace Engine;

/// <summary>
/// Works around a bug of NLayer that turns drums into noise. MP3 codes a transient as three short blocks, each with its own gain.
/// NLayer's table of the blocks lacks the highest scale factor band, so it gets the gain of another block. This completes the table.
/// </summary>
internal static class ShortBlocks
{
    private const BindingFlags Hidden = BindingFlags.Instance | BindingFlags.NonPublic;
    private const int Blocks = 3;

    /// <summary>Must be called before any samples are read.</summary>
    public static void Complete(MpegFile reader)
    {
        if (reader.GetType().GetField("_decoder", Hidden)?.GetValue(reader) is not { } decoder
            || decoder.GetType().GetField("_layerIIIDecoder", Hidden) is not { } layer
            || Activator.CreateInstance(layer.FieldType, nonPublic: true) is not { } thirdLayer
            || layer.FieldType.GetField("_cbwLookupS", Hidden)?.GetValue(thirdLayer) is not byte[] blockOf)
            return;   // another version, which may not need it
        int width = blockOf.Length / Blocks, start = StartOfHighestBand(reader.SampleRate);
        for (int block = 0; block < Blocks; block++)
            blockOf.AsSpan(start * Blocks + block * (width - start), width - start).Fill((byte)block);
        layer.SetValue(decoder, thirdLayer);
    }

    private static int StartOfHighestBand(int rate) => rate switch
    {
        44100 => 136,
        48000 => 126,
        32000 or 24000 => 180,
        8000 => 166,
        _ => 174,
    };
}
