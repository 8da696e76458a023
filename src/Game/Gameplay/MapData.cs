using Engine;
using LanternBeat.Chart;

namespace LanternBeat.Gameplay;

/// <summary>The stage of a play.</summary>
public sealed class MapData : Component
{
    /// <summary>Charts, from easy to hell.</summary>
    public List<TextAsset> noteDatas = [];

    public TextAsset? voiceData;
    public NoteMappingData? noteMappingData;
}
