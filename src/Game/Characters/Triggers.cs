namespace LanternBeat.Characters;

/// <summary>Names of the triggers and numbers in the animators of characters, by direction. They are created once, so that notes allocate no strings.</summary>
internal static class Triggers
{
    public static readonly string[] Sing = Numbered("Sing");
    public static readonly string[] SingLongStart = Numbered("SingLongStart");
    public static readonly string[] SingLongEnd = Numbered("SingLongEnd");
    public static readonly string[] MissNote = Numbered("MissNote");
    public static readonly string[] SingLongSpeed = Numbered("SingLongSpeed");

    private static string[] Numbered(string name) => [.. Enumerable.Range(0, 8).Select(direction => $"{name}{direction}")];
}
