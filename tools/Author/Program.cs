/*
 * Picks a command by the first argument and the number of those that follow, and leaves the work
 * to one class per command. Results go to standard output, messages and errors to standard error.
 * The exit code is 0 for success or requested help, 1 for a failure that the filter below expects,
 * and 2 for arguments that match no command.
 */
using System.Text.Json;
using System.Xml;
using Author;
using Engine;

const string Usage = """
    Helps authors of songs, stages and characters.

      events CHART RULES OUT          writes out the short-hand events of a chart
      atlas PICTURE XML OUT [WORDS]   cuts a sheet into a film for each movement, and writes a character that uses them
      colours VIDEO                   tells the colours of a video and their times, for a light that follows it
      beats SONG.ogg OUT              writes the times of a song's beats
      icons ASSETS OUT                takes a picture of every health bar

    """;

// Set before any command runs, so that log messages don't mix with results that another program
// may read.
Log.Write = static message => Console.Error.WriteLine(message);
try
{
    switch (args)
    {
        case ["events", var chart, var rules, var target]:
            Console.WriteLine($"{ChartWriter.Expand(chart, rules, target)} events written out");
            return 0;
        // The slice matches no or one further argument; two or more lead to the usage text.
        // Without one, Read gets null and returns the default settings.
        case ["atlas", var picture, var sheet, var folder, .. { Length: < 2 } words]:
            Console.WriteLine($"{string.Join(", ", AtlasFilms.Make(picture, sheet, folder, AnimatorImporter.Read(words.FirstOrDefault())))}");
            return 0;
        case ["colours", var video]:
            Console.WriteLine(VideoColours.Read(video).ToElement());
            return 0;
        case ["beats", var song, var folder]:
            Console.WriteLine($"{BeatTimes.Save(song, folder).Count} beats");
            return 0;
        case ["icons", var assets, var folder]:
            // Take throws if a bar has no picture, so this line is printed only for a full set.
            // Pictures already written stay in the folder.
            Console.WriteLine($"{HealthBarIcons.Take(assets, folder)} health bars");
            return 0;
        default:
            Console.Error.WriteLine(Usage);
            return args is [] or ["-h" or "--help"] ? 0 : 2;
    }
}
catch (Exception wrong) when (wrong is IOException or UnauthorizedAccessException or FormatException or JsonException or XmlException or AssetException)
{
    // Only the message is shown, so it must name the file concerned by itself. Other kinds of
    // exceptions aren't caught and end the program with their stack trace.
    Console.Error.WriteLine(wrong.Message);
    return 1;
}
