namespace Engine;

/// <summary>A file that the game reads as plain text, such as a chart.</summary>
public sealed record TextAsset(string Name, string Text);
