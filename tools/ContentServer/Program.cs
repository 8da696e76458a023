/*
 * Either packs one bundle and exits, or runs the server until Ctrl+C. Arguments are checked first,
 * then the server's constructor opens the database and starts listening, so both kinds of startup
 * failure surface there. The exit code is 0 after success or help, 1 if the server can't start and
 * 2 for a bad folder or port.
 */
using System.Globalization;
using ContentServer;
using Microsoft.Data.Sqlite;

const string Usage = """
    Serves songs and catalogues, and keeps the boards, progress and feedback of players.

      [FOLDER] [PORT]     serves a folder; else its own content, at port 8420
      pack FOLDER FILE    makes a bundle out of a folder with a manifest

    """;

switch (args)
{
    // Must come before the help case, which takes any other three arguments. With only two, "pack"
    // is read as the name of a folder to serve.
    case ["pack", var folder, var file]:
        File.WriteAllBytes(file, BundleFolder.Pack(folder));
        return 0;
    case ["-h" or "--help", ..] or { Length: > 2 }:
        Console.WriteLine(Usage);
        return 0;
}

// This file must not be in the served folder, where everybody could download it, nor in the build output, which may be deleted.
string data = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create);
string players = Path.Combine(data, "LanternBeatServer", "players.db");
string content = args.Length > 0 ? args[0] : Path.Combine(AppContext.BaseDirectory, "content");
int port = 8420;
// The port is parsed only if a second argument exists; otherwise 8420 stays. The message below
// relies on this: if the folder exists, args[1] must be the culprit.
if (!Directory.Exists(content) || args.Length > 1 && !(int.TryParse(args[1], CultureInfo.InvariantCulture, out port) && port is > 0 and < 65536))
{
    Console.Error.WriteLine($"{(Directory.Exists(content) ? $"{args[1]} is no port" : $"There is no folder {content}")}.\n\n{Usage}");
    return 2;
}

Server server;
try
{
    server = new(content, port, players, isOpen: true, Environment.GetEnvironmentVariable("CLOUD_TOKEN") ?? "");
}
catch (IOException taken)
{
    Console.Error.WriteLine($"{taken.Message}\nAnother port can be named after the folder: {content} {port + 1}");
    return 1;
}
catch (SqliteException unusable)
{
    Console.Error.WriteLine($"{players} can't be used: {unusable.Message}");
    return 1;
}

using (server)
{
    // The server is already listening here, so requests answered before this line aren't printed.
    server.Answered = static (path, status) => Console.WriteLine($"{status} {new PathString(path)}");   // escaped, because a stranger's path could control the terminal
    Console.WriteLine($$"""
        Serving {{content}}
        Keeping {{players}}
        A game asks here when its data folder has a file remote-config.json with
          { "CONTENTHOST": "{{server.Address}}" }
        Other remote values can be added there: "SKILLENABLE": "1" turns on the skills of singers.
        That folder is {{Path.Combine(data, "LanternBeat")}}, or what the game was given with --data.
        On another machine this one's name or address stands in place of 127.0.0.1.
        For trouble on the way add /slow, /cut, /damaged or /empty to the address. Ctrl+C ends.
        """);
    // Leaving the block afterwards disposes the server, which stops it and then closes the
    // database.
    await server.Ended;
}

return 0;
