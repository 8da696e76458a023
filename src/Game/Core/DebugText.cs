using System.Globalization;
using System.Runtime.CompilerServices;

namespace LanternBeat.Core;

/// <summary>Lets <see cref="DebugLogger"/> take <c>$"{note} is late"</c> and build the text only while debug mode is on.</summary>
[InterpolatedStringHandler]
public ref struct DebugText
{
    private DefaultInterpolatedStringHandler text;

    /// <summary>Called by the compiler, which skips the rest if <paramref name="isWanted"/> is false.</summary>
    public DebugText(int literalLength, int formattedCount, out bool isWanted)
    {
        isWanted = PlayerProgressStore.IsDebugMode;
        text = isWanted ? new(literalLength, formattedCount, CultureInfo.InvariantCulture) : default;
    }

    public void AppendLiteral(string part) => text.AppendLiteral(part);

    public void AppendFormatted<T>(T value, string? format = null) => text.AppendFormatted(value, format);

    internal string Take() => text.ToStringAndClear();
}
