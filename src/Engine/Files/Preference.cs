namespace Engine;

/// <summary>
/// One value: a text, or else a number. Every int and every float is exact as a double.
/// What only a later version of the program understands is kept as the JSON that it wrote.
/// </summary>
internal readonly record struct Preference(double Number, string? Text = null, string? Json = null)
{
    public bool IsNumber => Text is null && Json is null;
}
