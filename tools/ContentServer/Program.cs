using ContentServer;

const string Usage = """
    Serves songs and catalogues to a game on this machine, for trials.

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

string content = args.Length > 0 ? args[0] : Path.Combine(AppContext.BaseDirectory, "content");
using var server = new Server(content, args.Length > 1 ? int.Parse(args[1], System.Globalization.CultureInfo.InvariantCulture) : 8420);
server.Answered = static (address, status) => Console.WriteLine($"{status} {address}");
Console.WriteLine($$"""
    Serving {{content}}
    The game asks here when its data folder has a file remote-config.json with
      { "CONTENTHOST": "{{server.Address}}" }
    For trouble on the way add /slow, /cut, /damaged or /empty to the address. Ctrl+C ends.
    """);
await Task.Delay(Timeout.Infinite);
return 0;
