using Engine;

namespace LanternBeat.Gameplay;

/// <summary>One of several stages that are shown during a song.</summary>
public sealed class TimingMap
{
    /// <summary>Song position at which it appears, in seconds.</summary>
    public float time;

    /// <summary>Name of its template in the folder of the stages.</summary>
    public string mapId = "";

    /// <summary>The stage; null until it is loaded.</summary>
    public SceneObject? map;
}
