using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using System.Text;
using Engine;

namespace LanternBeat.Chart.Import;

/// <summary>Creates the tracks of a song. Needs the program ffmpeg.</summary>
public static class AudioMixTool
{
    private const string Program = "ffmpeg";

    /// <summary>Converts a sound to the format that the extension of the output file stands for.</summary>
    /// <returns>False if that isn't possible. The log says why.</returns>
    public static bool Encode(string sound, string output)
    {
        string folder = Path.GetDirectoryName(Path.GetFullPath(output))!;
        Directory.CreateDirectory(folder);
        return Run(folder, ["-i", Path.GetFullPath(sound), "-vn"], output);
    }

    /// <summary>Mixes samples into a track as long as the song.</summary>
    /// <param name="instrumental">Determines the length of the track, but isn't heard in it.</param>
    /// <param name="hits">File names of the samples, by the time in milliseconds at which each begins.</param>
    /// <param name="output">Path of the new track.</param>
    /// <param name="folder">Folder of the samples.</param>
    /// <param name="volume">Volume of the loudest parts, in percent.</param>
    /// <returns>False if the track can't be created. The log says why.</returns>
    public static bool Mix(string instrumental, IReadOnlyDictionary<int, string> hits, string output, string folder, int volume)
    {
        List<string> samples = [.. hits.Values.Distinct()];
        string peak = (volume / 100f).ToString("0.00", CultureInfo.InvariantCulture);
        string filters = Path.GetTempFileName(), quiet = output + "_low.ogg";
        try
        {
            File.WriteAllText(filters, DescribeMix(hits, samples, peak));
            string[] inputs = [.. samples.Prepend(Path.GetFullPath(instrumental)).SelectMany(file => new[] { "-i", file })];
            return Run(folder, [.. inputs, "-filter_complex_script", filters, "-vn"], quiet)
                && Run(folder, ["-i", Path.GetFullPath(quiet), "-af", $"dynaudnorm=p={peak}:m=100:s=12:g=15"], output);
        }
        finally
        {
            File.Delete(filters);
            File.Delete(quiet);
        }
    }

    private static string DescribeMix(IReadOnlyDictionary<int, string> hits, List<string> samples, string peak)
    {
        var text = new StringBuilder("[0]volume=0:precision=fixed[s0];");
        var labels = new StringBuilder("[s0]");
        foreach (var (number, (time, sample)) in hits.Index())
        {
            text.Append(CultureInfo.InvariantCulture, $"[{samples.IndexOf(sample) + 1}]adelay={time}|{time}[s{number + 1}];");
            labels.Append(CultureInfo.InvariantCulture, $"[s{number + 1}]");
        }

        return string.Create(CultureInfo.InvariantCulture, $"{text}{labels}amix={hits.Count + 1}:normalize=0,dynaudnorm=p={peak}:m=100:s=12:g=15");
    }

    /// <summary>Writes a track. All get the same sample rate, as a song can't play tracks of different rates.</summary>
    private static bool Run(string folder, string[] arguments, string output)
    {
        try
        {
            string[] all = ["-hide_banner", "-loglevel", "error", "-nostdin", "-y", .. arguments, "-ar", $"{Mixer.Rate}", Path.GetFullPath(output)];
            var start = new ProcessStartInfo(Program, all) { WorkingDirectory = folder };
            using var tool = Process.Start(start)!;
            tool.WaitForExit();
            if (tool.ExitCode != 0)
                Log.Error($"{Program} could not make a track: it ended with {tool.ExitCode}.");
            return tool.ExitCode == 0;
        }
        catch (Win32Exception)
        {
            Log.Error($"Tracks are made by the program {Program}, which isn't installed.");
            return false;
        }
    }
}
