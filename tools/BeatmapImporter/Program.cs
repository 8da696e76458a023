using LanternBeat.Chart.Import;

bool hasHitSounds = args.Contains("--hit-sounds");
if (args.Where(word => word != "--hit-sounds").ToArray() is not [var beatmap, var folder, var name])
{
    Console.Error.WriteLine("usage: BeatmapImporter <beatmap file> <output folder> <song name> [--hit-sounds]");
    return 2;
}

try
{
    return new BeatmapChartConverter(beatmap, folder).Convert(name, name, hasHitSounds, volume: 90, new()) ? 0 : 1;
}
catch (Exception wrong) when (wrong is IOException or UnauthorizedAccessException or FormatException or ArgumentException)
{
    Console.Error.WriteLine(wrong.Message);
    return 1;
}
