using System.Collections;
using Engine;
using Xunit;

namespace LanternBeat.Core;

/// <summary>Steps routines that wait for the network or the disk, in real time and without a scene.</summary>
internal static class Stepper
{
    /// <summary>Returns the last value that isn't a wait.</summary>
    public static object? Run(IEnumerator routine)
    {
        object? last = null;
        var limit = DateTime.UtcNow.AddSeconds(60);
        foreach (object? value in routine)
        {
            if (value is IEnumerator inner)
                last = Run(inner) ?? last;
            else if (value is IOperation or Task)
                SpinWait.SpinUntil(() => value is IOperation { IsDone: true } or Task { IsCompleted: true }, TimeSpan.FromSeconds(60));
            else
                last = value;
            if (value is null or DownloadProgressResult)
                Thread.Yield();
            Assert.True(DateTime.UtcNow < limit, "The routine never ends.");
        }

        return last;
    }
}
