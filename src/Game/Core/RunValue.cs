using Engine;

namespace LanternBeat.Core;

/// <summary>A value that scenes share. It lasts as long as the game runs; the next run in this process, such as another test, starts with the first value again.</summary>
internal sealed class RunValue<T>(T first)
{
    private (SceneObject Run, T Value)? last;

    public T Value
    {
        get => last is var (run, value) && run == Scenes.Permanent ? value : first;
        set => last = (Scenes.Permanent, value);
    }
}
