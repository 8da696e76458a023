using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Content;

/// <summary>Reads texts of data files, which may contain their own translations.</summary>
internal static class OwnWords
{
    /// <param name="perLanguage">Translations in the order of the language settings. The list may be empty or too short.</param>
    /// <param name="text">English text, which is looked up in the common translation table.</param>
    public static string Read(IReadOnlyList<string> perLanguage, string text) =>
        GameConfig.SETTING_LANGUAGE_ENABLE != 0 && Settings.CurrentLanguage < perLanguage.Count ? perLanguage[Settings.CurrentLanguage]
        : text.Length > 0 ? TextTranslator.Translate(text) : "";
}
