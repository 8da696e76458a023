/*
 * Finds the assets folder from this source file's path at compile time, whatever the working
 * directory is.
 */
using System.Runtime.CompilerServices;

namespace LanternBeat;

/// <summary>What the game itself loads.</summary>
internal static class Assets
{
    public static readonly string Folder = Path.GetFullPath(Path.Combine(ThisFolder(), "../../assets"));

    private static string ThisFolder([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
