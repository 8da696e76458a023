namespace LanternBeat.Core;

/// <summary>Caches preference keys made of a mode and an id, because lists need the same ones over and over.</summary>
internal sealed class ModeKeys(Func<GameMode, string, string> build)
{
    private readonly Dictionary<(GameMode, string), string> keys = [];

    public string this[GameMode mode, string id]
    {
        get
        {
            if (!keys.TryGetValue((mode, id), out string? key))
                keys[(mode, id)] = key = build(mode, id);
            return key;
        }
    }
}
