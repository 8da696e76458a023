namespace LanternBeat.Characters;

/// <summary>The triggers and numbers that characters' animators know, by direction. Written out once, since notes come fast.</summary>
internal static class Triggers
{
    public static readonly string[] Sing = Numbered("Sing");
    public static readonly string[] SingLongStart = Numbered("SingLongStart");
    public static readonly string[] SingLongEnd = Numbered("SingLongEnd");
    public static readonly string[] MissNote = Numbered("MissNote");
    public static readonly string[] SingLongSpeed = Numbered("SingLongSpeed");

    private static string[] Numbered(string name) => [.. Enumerable.Range(0, 8).Select(direction => $"{name}{direction}")];
}
