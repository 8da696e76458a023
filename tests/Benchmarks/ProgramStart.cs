using System.Diagnostics;
using System.Text.Json;

namespace Benchmarks;

/// <summary>The whole program, from its start to the first picture of a scene: once as new, then as on every other day.</summary>
internal static class ProgramStart
{
    private const int Days = 5;

    public static string Measure()
    {
        string data = Directory.CreateTempSubdirectory().FullName;
        try
        {
            double first = Start(data);
            double later = Enumerable.Range(0, Days).Select(_ => Start(data)).Order().ElementAt(Days / 2);
            return $"""
                Start of the program to the home screen
                  first time     {first:0} ms
                  later          {later:0} ms, median of {Days} (budget 1000)

                """;
        }
        finally
        {
            Directory.Delete(data, recursive: true);
        }
    }

    private static double Start(string data)
    {
        string stats = Path.Combine(data, "stats.json");
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "LanternBeat.dll"), "--seconds", "0.01", "--data", data, "--stats", stats]);
        start.Environment["SDL_VIDEO_DRIVER"] = "offscreen";
        using var program = Process.Start(start)!;
        program.WaitForExit();
        using var written = JsonDocument.Parse(File.ReadAllText(stats));
        return written.RootElement.GetProperty("startMs").GetDouble();
    }
}
