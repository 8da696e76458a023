using System.Globalization;
using ContentServer;

const string Usage = """
    Serves songs and catalogues, and keeps the boards, progress and feedback of players.

      [FOLDER] [PORT]     serves a folder; else its own content, at port 8420
      pack FOLDER FILE    makes a bundle out of a folder with a manifest

    """;

switch (args)
{
    case ["pack", var folder, var file]:
        File.WriteAllBytes(file, BundleFolder.Pack(folder));
        return 0;
    case ["-h" or "--help", ..] or { Length: > 2 }:
        Console.WriteLine(Usage);
        return 0;
}

// Never below the served folder, or everybody could fetch it, nor among build output, which comes and goes.
string players = Path.Combine(
    Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "LanternBeatServer", "players.db");
string content = args.Length > 0 ? args[0] : Path.Combine(AppContext.BaseDirectory, "content");
int port = args.Length > 1 ? int.Parse(args[1], CultureInfo.InvariantCulture) : 8420;
Server server;
try
{
    server = new(content, port, players, isOpen: true, Environment.GetEnvironmentVariable("CLOUD_TOKEN") ?? "");
}
catch (IOException taken)
{
    Console.Error.WriteLine(taken.Message);
    return 1;
}

using (server)
{
    server.Answered = static (path, status) => Console.WriteLine($"{status} {path}");
    Console.WriteLine($$"""
        Serving {{content}}
        Keeping {{players}}
        A game asks here when its data folder has a file remote-config.json with
          { "CONTENTHOST": "{{server.Address}}" }
        On another machine this one's name or address stands in place of 127.0.0.1.
        For trouble on the way add /slow, /cut, /damaged or /empty to the address. Ctrl+C ends.
        """);
    await server.Ended;
}

return 0;
