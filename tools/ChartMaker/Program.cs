using System.Globalization;
using ChartMaker;

if (args.Length != 2)
{
    Console.Error.WriteLine("usage: ChartMaker <folder with *.notes.json> <folder for charts>");
    return 1;
}

Directory.CreateDirectory(args[1]);
Console.WriteLine("song              level   notes  a second  densest  holds  doubles  lanes %");
foreach (string file in Directory.GetFiles(args[0], "*.notes.json").Order(StringComparer.Ordinal))
{
    string id = Path.GetFileName(file).Replace(".notes.json", "", StringComparison.Ordinal);
    var song = SungSong.Read(file);
    File.WriteAllText(Path.Combine(args[1], id + "-events.json"), StageEvents.Make(song).ToJsonString() + "\n");
    foreach (var difficulty in Difficulty.All)
    {
        var chart = new Chart(song, difficulty);
        File.WriteAllText(Path.Combine(args[1], id + difficulty.Suffix + ".json"), chart.ToJson().ToJsonString() + "\n");
        Console.WriteLine(Describe(id, difficulty, chart.Player, song.Length));
    }
}

return 0;

static string Describe(string id, Difficulty difficulty, List<ChartNote> notes, double length)
{
    int doubles = notes.Count - notes.Select(note => note.Time).Distinct().Count();
    string lanes = string.Join(' ', Enumerable.Range(0, LanePicker.Lanes).Select(lane => $"{100.0 * notes.Count(note => note.Lane == lane) / notes.Count,3:F0}"));
    return string.Create(CultureInfo.InvariantCulture,
        $"{id,-17} {difficulty.Name,-7} {notes.Count,5}  {notes.Count / length,8:F1}  {Density.Peak(notes),7:F1}  {notes.Count(note => note.Hold > 0),5}  {doubles,7}  {lanes}");
}
