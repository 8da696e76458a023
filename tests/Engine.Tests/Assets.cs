using System.Runtime.CompilerServices;

namespace Engine.Tests;

/// <summary>The files of the game. What needs the game's own components is tested there.</summary>
internal static class Assets
{
    public static readonly string Folder = Path.GetFullPath(Path.Combine(ThisFolder(), "../../assets"));

    private static string ThisFolder([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
