namespace Engine;

/// <summary>
/// One preference: a text or a number. As a double, the number holds every int and every float exactly.
/// A value that only a later version of the program understands is kept as its JSON.
/// </summary>
internal readonly record struct Preference(double Number, string? Text = null, string? Json = null)
{
    public bool IsNumber => Text is null && Json is null;
}
