using System.Reflection;
using NLayer;

namespace Engine;

/// <summary>
/// Mends a fault of NLayer that turns drums into noise. MP3 files divide the moment of a hit into three short blocks,
/// each with its own loudness. NLayer's table of them lacks the highest band, so that it plays that as loud as another block.
/// Here the table is completed.
/// </summary>
internal static class ShortBlocks
{
    private const BindingFlags Hidden = BindingFlags.Instance | BindingFlags.NonPublic;
    private const int Blocks = 3;

    /// <summary>Must be called before anything is read.</summary>
    public static void Complete(MpegFile reader)
    {
        if (reader.GetType().GetField("_decoder", Hidden)?.GetValue(reader) is not { } decoder
            || decoder.GetType().GetField("_layerIIIDecoder", Hidden) is not { } layer
            || Activator.CreateInstance(layer.FieldType, nonPublic: true) is not { } thirdLayer
            || layer.FieldType.GetField("_cbwLookupS", Hidden)?.GetValue(thirdLayer) is not byte[] blockOf)
            return;   // another version, which may not need it
        int width = blockOf.Length / Blocks, start = HighestBand(reader.SampleRate);
        for (int block = 0; block < Blocks; block++)
            blockOf.AsSpan(start * Blocks + block * (width - start), width - start).Fill((byte)block);
        layer.SetValue(decoder, thirdLayer);
    }

    private static int HighestBand(int rate) => rate switch
    {
        44100 => 136,
        48000 => 126,
        32000 or 24000 => 180,
        8000 => 166,
        _ => 174,
    };
}
