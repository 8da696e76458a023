using System.Collections;
using Engine;

namespace LanternBeat.Core;

/// <summary>Runs a routine to its end, even if the caller or its scene is gone by then.</summary>
public static class Coroutiner
{
    public static Routine StartRoutine(IEnumerator routine)
    {
        var runner = new SceneObject("Coroutiner", Scenes.Permanent).Add<CoroutinerInstance>();
        return runner.StartRoutine(runner.DestroyWhenComplete(routine));
    }
}

/// <summary>Runs a single routine, then destroys itself.</summary>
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
            Object.Destroy();   // even after an exception
        }
    }
}
