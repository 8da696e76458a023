/*
 * Converts one beatmap into a chart of the game from the command line; the two flags may stand
 * anywhere among the arguments, and the exit code is 0 for success, 1 for a failed conversion and
 * 2 for wrong usage.
 */
using LanternBeat.Chart.Import;

const string HitSounds = "--hit-sounds", OwnFolder = "--own-folder";
if (args.Except([HitSounds, OwnFolder]).ToArray() is not [var beatmap, var folder, var name])
{
    Console.Error.WriteLine($"usage: BeatmapImporter <beatmap file> <output folder> <song name> [{HitSounds}] [{OwnFolder}]");
    return 2;
}

try
{
    var options = new ChartConvertOptions { ownFolder = args.Contains(OwnFolder) };
    return new BeatmapChartConverter(beatmap, folder).Convert(name, name, args.Contains(HitSounds), volume: 90, options) ? 0 : 1;
}
catch (Exception wrong) when (wrong is IOException or UnauthorizedAccessException or FormatException or ArgumentException)
{
    Console.Error.WriteLine(wrong.Message);
    return 1;
}
