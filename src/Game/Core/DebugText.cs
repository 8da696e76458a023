using System.Globalization;
using System.Runtime.CompilerServices;

namespace LanternBeat.Core;

/// <summary>Takes in <c>$"{note} is late"</c> for <see cref="DebugLogger"/>, and makes a string of it only while the debug flag is on.</summary>
[InterpolatedStringHandler]
public ref struct DebugText
{
    private DefaultInterpolatedStringHandler text;

    /// <summary>Called by the compiler, which leaves out the rest if nobody wants it.</summary>
    public DebugText(int literalLength, int formattedCount, out bool isWanted)
    {
        isWanted = PlayerProgressStore.IsDebugMode;
        text = isWanted ? new(literalLength, formattedCount, CultureInfo.InvariantCulture) : default;
    }

    public void AppendLiteral(string part) => text.AppendLiteral(part);

    public void AppendFormatted<T>(T value, string? format = null) => text.AppendFormatted(value, format);

    internal string Take() => text.ToStringAndClear();
}
