using System.Diagnostics;
using Engine;
using LanternBeat;
using LanternBeat.Gameplay;

namespace Benchmarks;

/// <summary>Prepares ten thousand notes: 30 ms apart, and all at the same moment, as only a malicious chart would have them.</summary>
internal static class ManyNotes
{
    private const int Notes = 10_000;
    private const int Rounds = 9;

    public static string Measure()
    {
        Startup.CreateServices();
        return $"""
            {Notes} notes of a chart, prepared
              one by one     {Median(30):0.0} ms
              at one moment  {Median(0):0.0} ms

            """;
    }

    private static double Median(int milliseconds)
    {
        string notes = string.Join(',', Enumerable.Range(0, Notes).Select(i => $"[{i * milliseconds},{i % 4},0]"));
        var chart = new SceneObject("Chart", Scenes.Root).Add<LevelData>();
        chart.Init(new TextAsset("chart", $$$"""{"song":{"bpm":120,"speed":1,"notes":[{"mustHitSection":true,"sectionNotes":[{{{notes}}}]}]}}"""));
        double[] times = new double[Rounds];
        for (int i = 0; i < Rounds; i++)
        {
            long start = Stopwatch.GetTimestamp();
            chart.ProcessData();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }

        return times.Order().ElementAt(Rounds / 2);
    }
}
