/*
 * Writes all sound effects and tunes as .ogg files, or only those named after the first two
 * arguments. Both loops hand Write a function that makes the sound, so the slow rendering runs
 * only for wanted names. Write also adds a row to the shared table, which becomes README.md at the
 * end.
 */
using System.Globalization;
using EffectMaker;
using SongMaker;

if (args.Length < 2)
{
    Console.Error.WriteLine("usage: EffectMaker <output folder> <soundfont.sf2> [name…]");
    return 1;
}
string folder = args[0];
string[] wanted = args[2..];
var band = new Instruments(args[1]);
var table = new List<string> { "| File | Seconds | For |", "|---|---|---|" };

Effect[] effects = [.. MenuSounds.Make(band), .. PlaySounds.Make(band), .. RewardSounds.Make(band), .. ModeSounds.Make(band), .. DialogueSounds.Make(band)];
foreach (var effect in effects)
    Write("effects", effect.Name, effect.Use, quality: 8, () => Finishing.Finish(effect));

// GetFiles promises no order, so sorting keeps the rows of the table in place between runs. Each
// tune is loaded even if it isn't wanted, so a mistake in any of them stops the run.
foreach (string file in Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "music")).Order())
{
    var tune = Tune.Load(file);
    string use = $"{tune.Use}{(tune.IsLoop ? ", loop" : "")}: “{tune.Title}”";
    Write("music", Path.GetFileNameWithoutExtension(file), use, quality: 5, () => Orchestra.Play(tune, band.Font));
}

// With names given, the table has only their rows and would overwrite the full list.
if (wanted.Length == 0)
    File.WriteAllLines(Path.Combine(folder, "README.md"), ["# Sound effects and music", "", "Made by the tool EffectMaker: don't edit, make them again.", "", .. table]);
return 0;

void Write(string kind, string name, string use, int quality, Func<Sound> make)
{
    if (wanted.Length > 0 && !wanted.Contains(name))
        return;
    var sound = make();
    Directory.CreateDirectory(Path.Combine(folder, kind));
    sound.Save(Path.Combine(folder, kind, name), quality);
    table.Add(string.Create(CultureInfo.InvariantCulture, $"| `{kind}/{name}.ogg` | {sound.Seconds:F2} | {use} |"));
    Console.WriteLine(table[^1]);
}
