namespace Album;

/// <summary>A picture to take.</summary>
/// <param name="Name">Of its file. Those that begin with "new" show the game to a new player.</param>
/// <param name="Place">A scene, one of its screens as in <c>ModeSelect5/FreePlay</c>, or a play as in <c>play:Food/goldfish</c>.</param>
/// <param name="Steps">What is done there first.</param>
public sealed record Shot(string Name, string Place, string[] Steps)
{
    public static IEnumerable<Shot> ReadAll(string file) =>
        from line in File.ReadLines(file)
        where line.Length > 0 && line[0] != '#'
        let words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries)
        select new Shot(words[0], words[1], words[2..]);
}
