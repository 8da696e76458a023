namespace Plinkrow;

/// <summary>The themes of the canal.</summary>
public sealed class ThemeColours
{
    public GameColor[] themes = [];
}
