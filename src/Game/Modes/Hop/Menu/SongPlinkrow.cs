using Engine;

namespace Plinkrow;

/// <summary>A song of the small menu, written as a JSON file.</summary>
public sealed class SongPlinkrow
{
    public string name = "";
    public Sound? song;
    public int BPM = 120;

    /// <summary>Won in it, 0 to 3.</summary>
    public int Stars
    {
        get => Preferences.GetInt(name + "Stars", 0);
        set => Preferences.SetInt(name + "Stars", value);
    }

    /// <summary>How long so many beats last, in seconds.</summary>
    public float BeatDuration(int beats) => 60f / BPM * beats;
}
