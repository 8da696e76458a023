using System.Runtime.CompilerServices;

namespace Engine.Tests;

/// <summary>The files of the game.</summary>
internal static class Assets
{
    public static readonly string Folder = Path.GetFullPath(Path.Combine(ThisFolder(), "../../assets"));

    private static string ThisFolder([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
