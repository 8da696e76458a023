using System.Collections.Concurrent;

namespace Engine;

/// <summary>Dispatches actions to the main thread. Other threads use it to hand over their results.</summary>
public static class MainThread
{
    private static readonly ConcurrentQueue<Action> Waiting = new();
    private static int id;

    /// <summary>Runs the action at once if this is the main thread and no others wait, else at the start of the next frame. The order is kept.</summary>
    public static void Run(Action action)
    {
        if (Environment.CurrentManagedThreadId == id && Waiting.IsEmpty)
            action();
        else
            Waiting.Enqueue(action);
    }

    /// <summary>Makes the calling thread the main thread, and drops all waiting actions.</summary>
    internal static void Restart()
    {
        id = Environment.CurrentManagedThreadId;
        Waiting.Clear();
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
