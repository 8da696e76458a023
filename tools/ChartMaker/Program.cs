/*
 * Turns every sung song in the assets folder into the JSON files of its level and prints a table
 * for checking the balance of the charts. Each song yields one file of events, one of voices and a
 * chart per difficulty; all but the hardest are also made with a single singer, for trying out
 * characters. The copy at the end has to follow the loop, which writes the chart that it takes.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using ChartMaker;

if (args is not [var assets])
{
    Console.Error.WriteLine("usage: ChartMaker <assets folder>");
    return 1;
}

Console.WriteLine("song              level   notes  a second  densest  holds  doubles  lanes %");
foreach (string file in Directory.GetFiles(Path.Combine(assets, "Songs"), "*.notes.json").Order(StringComparer.Ordinal))
{
    // Two extensions have to go: first-lantern.notes.json becomes first-lantern, the stem of all
    // names written below.
    string id = Path.GetFileName(file).Replace(".notes.json", "", StringComparison.Ordinal);
    var song = SungSong.Read(file);
    Write("Level", id + "-events", StageEvents.Make(song));
    Write("Level", id + "-voices", VoiceChart.Make(song));
    foreach (var difficulty in Difficulty.All)
    {
        var chart = new Chart(song, difficulty);
        Write("Level", id + difficulty.Suffix, chart.ToJson());
        Console.WriteLine(Describe(id, difficulty, chart.Player, song.Length));
        if (difficulty.Name != "hell")
            Write("LevelCharacterTest", id + difficulty.Suffix, new Chart(song.ForOneSinger(), difficulty).ToJson());
    }
}

// The game uses this chart in place of missing ones.
File.Copy(Path.Combine(assets, "Level", "first-lantern-easy.json"), Path.Combine(assets, "Level", "tutorial.json"), overwrite: true);
return 0;

void Write(string folder, string name, JsonObject content)
{
    Directory.CreateDirectory(Path.Combine(assets, folder));
    File.WriteAllText(Path.Combine(assets, folder, name + ".json"), content.ToJsonString() + "\n");
}

static string Describe(string id, Difficulty difficulty, List<ChartNote> notes, double length)
{
    // Both notes of a double have the same time, so 10 notes at 8 different times mean 2 doubles.
    int doubles = notes.Count - notes.Select(note => note.Time).Distinct().Count();
    string lanes = string.Join(' ', Enumerable.Range(0, LanePicker.Lanes).Select(lane => $"{100.0 * notes.Count(note => note.Lane == lane) / notes.Count,3:F0}"));
    return string.Create(CultureInfo.InvariantCulture,
        $"{id,-17} {difficulty.Name,-7} {notes.Count,5}  {notes.Count / length,8:F1}  {Density.Peak(notes),7:F1}  {notes.Count(note => note.Hold > 0),5}  {doubles,7}  {lanes}");
}
