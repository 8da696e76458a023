using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>Turns the game's English texts into those of the player's language. The English text itself is the key.</summary>
public sealed class TextTranslator : Singleton<TextTranslator>
{
    /// <summary>The text in the player's language, or as it is if nobody has translated it.</summary>
    public string GetCurrentLanguageTextByContentDefault(string text) => text;

    /// <param name="id">Takes no part in the search.</param>
    /// <param name="text">The English text.</param>
    public string GetCurrentLanguageText(string id, string text) => GetCurrentLanguageTextByContentDefault(text);
}
