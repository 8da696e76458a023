using System.Collections.Concurrent;

namespace Engine;

/// <summary>Where all of the game runs. What other threads have to say to it waits for the next frame.</summary>
public static class MainThread
{
    private static readonly ConcurrentQueue<Action> Waiting = new();
    private static int id;

    /// <summary>At once on the main thread, else before anything else in the next frame. The order is kept.</summary>
    public static void Run(Action action)
    {
        if (Environment.CurrentManagedThreadId == id && Waiting.IsEmpty)
            action();
        else
            Waiting.Enqueue(action);
    }

    internal static void BeginFrame()
    {
        id = Environment.CurrentManagedThreadId;
        for (int count = Waiting.Count; count > 0 && Waiting.TryDequeue(out var action); count--)
        {
            try
            {
                action();
            }
            catch (Exception wrong)
            {
                Scenes.Runner.Faults.Add(action.Target, wrong);
            }
        }
    }
}
