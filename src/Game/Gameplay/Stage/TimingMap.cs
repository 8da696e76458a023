using Engine;

namespace LanternBeat.Gameplay;

/// <summary>A stage that takes its turn within a song.</summary>
public sealed class TimingMap
{
    /// <summary>Seconds of the song.</summary>
    public float time;

    /// <summary>Its template in the folder of the stages.</summary>
    public string mapId = "";

    /// <summary>Once it is loaded.</summary>
    public SceneObject? map;
}
