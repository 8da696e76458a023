/*
 * Chooses by the number of arguments what to make. One argument starts this program twice more,
 * for a tall and a wide film, and each of those runs has two arguments and films by itself. Three
 * arguments save single pictures.
 */
using System.Diagnostics;
using System.Globalization;
using FilmMaker;

const string Usage = """
    Makes the film that new players see before the first screen. Needs the program ffmpeg.

      ASSETS                saves it as Home/intro.mp4, and for wide windows as Home/intro-wide.mp4
      OUT SIZE SECONDS      saves only pictures, such as: stills 405x720 0.5

    """;

switch (args)
{
    case [var assets]:
        // The game has one window size, so each film is made by a process of its own.
        Process[] films = [Start("intro.mp4", "720x1280"), Start("intro-wide.mp4", "1280x720")];
        // Both films are being made at the same time by now. The result is the highest exit code,
        // so an error in one isn't hidden by the other's 0.
        foreach (var film in films)
            film.WaitForExit();
        return films.Max(static film => film.ExitCode);

        Process Start(string name, string size) => Process.Start(Environment.ProcessPath!, [Path.Combine(assets, "Home", name), size]);
    case [var file, var size]:
        Open(size).Film(file);
        return 0;
    case [var folder, var size, var seconds]:
        Directory.CreateDirectory(folder);
        Open(size).TakeStills(folder, float.Parse(seconds, CultureInfo.InvariantCulture));
        return 0;
    default:
        Console.Error.WriteLine(Usage);
        // Asking for help, or giving nothing, isn't an error.
        return args is [] or ["-h" or "--help"] ? 0 : 2;
}

static Studio Open(string size)
{
    // "405x720" gives a width of 405 and a height of 720.
    int[] sides = [.. size.Split('x').Select(static side => int.Parse(side, CultureInfo.InvariantCulture))];
    return new(sides[0], sides[1]);
}
