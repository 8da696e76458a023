using System.Globalization;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>Preferences whose keys match one pattern.</summary>
/// <param name="pattern">In a key, anything can stand for *.</param>
/// <param name="type">Type of the values: a whole number, a float or a text.</param>
/// <param name="join">Joins the value on this computer with that of a backup. By default the greater whole number is kept, and other values are replaced.</param>
/// <param name="stays">Whether the values also stay here when progress is moved to the server. Lists must, because a new one would replace the old one there.</param>
internal sealed class ProgressFamily(string pattern, TypeCode type = TypeCode.Int32, Func<string, string, string>? join = null, bool stays = false)
{
    public string Pattern { get; } = pattern;

    public TypeCode Type { get; } = type;

    public bool Stays { get; } = stays;

    public Func<string, string, string> Join { get; } = join ?? (type == TypeCode.Int32 ? Greater : static (_, elsewhere) => elsewhere);

    /// <summary>Joins two lists whose entries are separated by commas.</summary>
    public static string Union(string here, string elsewhere) =>
        string.Join(',', here.Split(',').Union(elsewhere.Split(',')).Where(static entry => entry.Length > 0));

    public static string Later(string here, string elsewhere) => StoredDate.Read(here) > StoredDate.Read(elsewhere) ? here : elsewhere;

    private static string Greater(string here, string elsewhere) =>
        int.TryParse(elsewhere, CultureInfo.InvariantCulture, out int other) && other > int.Parse(here, CultureInfo.InvariantCulture) ? elsewhere : here;
}
