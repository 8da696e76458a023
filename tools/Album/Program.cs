/*
 * Runs in one of three ways, chosen from the arguments. A strip command hands its shots to Strip.
 * Several sizes or languages make the program start itself again for each pair. Only a run with
 * one size and one language takes pictures itself, through a single Photographer.
 */
using System.Diagnostics;
using System.Globalization;
using Album;

const string Usage = """
    Photographs the screens of the game, one picture for each line of shots.txt.

      OUT SIZES LANGUAGES [NAME…]     such as: pictures 1080x1920,800x600 en,de story result
      strip FILE NAME…                joins pictures side by side: strip moments.jpg home play result

    In the first form names may be beginnings; without any, all pictures are taken.

    """;

var shots = Shot.ReadAll(Path.Combine(AppContext.BaseDirectory, "shots.txt")).ToList();
// Needs at least one name after the file; with none, the arguments fall through to the usage text
// and exit code 2.
if (args is ["strip", var strip, _, ..])
{
    // Names must match exactly here, and an unknown one throws. The pictures keep the order of the
    // arguments.
    Strip.Save(strip, [.. args[2..].Select(name => shots.First(shot => shot.Name == name))]);
    return 0;
}

if (args is not [var folder, var sizes, var languages, .. var names])
{
    Console.Error.WriteLine(Usage);
    return args is [] or ["-h" or "--help"] ? 0 : 2;
}

// The game has one window size and one language, so each combination runs in a process of its own.
if (sizes.Contains(',', StringComparison.Ordinal) || languages.Contains(',', StringComparison.Ordinal))
{
    // Each run ends before the next starts. Two sizes and two languages make four runs, whose
    // arguments have no comma and so don't come back here.
    foreach (string size in sizes.Split(','))
        foreach (string language in languages.Split(','))
            using (var run = Process.Start(Environment.ProcessPath!, [folder, size, language, .. names]))
                run.WaitForExit();
    return 0;
}

int[] sides = [.. sizes.Split('x').Select(static side => int.Parse(side, CultureInfo.InvariantCulture))];
Directory.CreateDirectory(folder);
var photographer = new Photographer(sides[0], sides[1], languages);
foreach (var shot in shots)
    if (names.Length == 0 || names.Any(name => shot.Name.StartsWith(name, StringComparison.Ordinal)))
        photographer.Take(shot, Path.Combine(folder, $"{shot.Name}.{sizes}.{languages}.png"));
return 0;
