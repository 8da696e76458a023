using Engine;

namespace LanternBeat.Online;

/// <summary>Servers take their time: whoever has asked may be gone with its scene.</summary>
public static class LateAnswer
{
    public static Action<T> IfHere<T>(this Component asker, Action<T> then) => answer =>
    {
        if (!asker.IsDestroyed)
            then(answer);
    };

    public static Action IfHere(this Component asker, Action then) => () =>
    {
        if (!asker.IsDestroyed)
            then();
    };
}
