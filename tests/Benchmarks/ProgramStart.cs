using System.Diagnostics;
using System.Text.Json;

namespace Benchmarks;

/// <summary>Times the whole program from its start to the first picture of a scene: once newly installed, then as on any other day.</summary>
internal static class ProgramStart
{
    private const int Days = 5;

    public static string Measure()
    {
        string data = Directory.CreateTempSubdirectory().FullName;
        try
        {
            var first = Start(data);
            var later = Enumerable.Range(0, Days).Select(_ => Start(data)).ToList();
            return $"""
                Start of the program to the home screen
                  first time     {first.Ms:0} ms, {first.ProcessorMs:0} of all processors
                  later          {Median(later, day => day.Ms):0} ms, {Median(later, day => day.ProcessorMs):0} of all processors, medians of {Days} (budget 1000)

                """;
        }
        finally
        {
            Directory.Delete(data, recursive: true);
        }
    }

    private static double Median(List<(double Ms, double ProcessorMs)> days, Func<(double Ms, double ProcessorMs), double> value) =>
        days.Select(value).Order().ElementAt(days.Count / 2);

    private static (double Ms, double ProcessorMs) Start(string data)
    {
        string stats = Path.Combine(data, "stats.json");
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "LanternBeat.dll"), "--seconds", "0.01", "--data", data, "--stats", stats]);
        start.Environment["SDL_VIDEO_DRIVER"] = "offscreen";
        using var program = Process.Start(start)!;
        program.WaitForExit();
        using var written = JsonDocument.Parse(File.ReadAllText(stats));
        return (written.RootElement.GetProperty("startMs").GetDouble(), written.RootElement.GetProperty("startProcessorMs").GetDouble());
    }
}
