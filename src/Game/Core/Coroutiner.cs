using System.Collections;
using Engine;

namespace LanternBeat.Core;

/// <summary>Runs a routine to its end whatever becomes of the caller and its scene.</summary>
public static class Coroutiner
{
    public static Routine StartRoutine(IEnumerator routine)
    {
        var runner = new SceneObject("Coroutiner", Scenes.Permanent).Add<CoroutinerInstance>();
        return runner.StartRoutine(runner.DestroyWhenComplete(routine));
    }
}

/// <summary>Lives as long as the one routine it runs.</summary>
public sealed class CoroutinerInstance : Component
{
    public IEnumerator DestroyWhenComplete(IEnumerator routine)
    {
        try
        {
            yield return routine;
        }
        finally
        {
            Object.Destroy();   // after a fault too
        }
    }
}
