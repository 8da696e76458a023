namespace Album;

/// <summary>Picture to take.</summary>
/// <param name="Name">Name of its file. If it begins with "new", the picture shows the game as a new player sees it.</param>
/// <param name="Place">Scene, one of its screens as in <c>ModeSelect5/FreePlay</c>, or a play as in <c>play:Food/goldfish</c>.</param>
/// <param name="Steps">Steps to do there before the picture is taken.</param>
public sealed record Shot(string Name, string Place, string[] Steps)
{
    public static IEnumerable<Shot> ReadAll(string file) =>
        from line in File.ReadLines(file)
        where line.Length > 0 && line[0] != '#'
        let words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries)
        select new Shot(words[0], words[1], words[2..]);
}
