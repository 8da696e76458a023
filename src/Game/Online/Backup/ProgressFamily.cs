using System.Globalization;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>Preferences whose keys differ only in what stands for *.</summary>
/// <param name="pattern">Of the keys.</param>
/// <param name="type">Of the values: a whole number, a float or a text.</param>
/// <param name="join">What comes of a value that was reached here and one that was reached elsewhere. Without it the greater number, or the text from elsewhere.</param>
/// <param name="stays">Also when the progress moves to a server. That keeps only the latest text of a key, so a list must not begin anew.</param>
internal sealed class ProgressFamily(string pattern, TypeCode type = TypeCode.Int32, Func<string, string, string>? join = null, bool stays = false)
{
    public string Pattern { get; } = pattern;

    public TypeCode Type { get; } = type;

    public bool Stays { get; } = stays;

    public Func<string, string, string> Join { get; } = join ?? (type == TypeCode.Int32 ? Greater : static (_, elsewhere) => elsewhere);

    /// <summary>Of two lists with commas.</summary>
    public static string Union(string here, string elsewhere) =>
        string.Join(',', here.Split(',').Union(elsewhere.Split(',')).Where(static entry => entry.Length > 0));

    public static string Later(string here, string elsewhere) => StoredDate.Read(here) > StoredDate.Read(elsewhere) ? here : elsewhere;

    private static string Greater(string here, string elsewhere) =>
        int.TryParse(elsewhere, CultureInfo.InvariantCulture, out int other) && other > int.Parse(here, CultureInfo.InvariantCulture) ? elsewhere : here;
}
