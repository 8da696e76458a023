namespace Engine;

/// <summary>One value: a text, or else a number. Every int and every float is exact as a double.</summary>
internal readonly record struct Preference(double Number, string? Text = null);
