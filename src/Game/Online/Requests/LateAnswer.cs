using Engine;

namespace LanternBeat.Online;

/// <summary>Wraps callbacks, so that they do nothing if the component that has asked is destroyed by then.</summary>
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
