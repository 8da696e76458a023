using LanternBeat.Core;
using LanternBeat.Tools;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>Texts of data files may bring their translations along.</summary>
internal static class OwnWords
{
    /// <param name="perLanguage">In the order of the settings; may be empty or too short.</param>
    /// <param name="text">English, for the table that all texts share.</param>
    public static string Read(IReadOnlyList<string> perLanguage, string text) =>
        GameConfig.SETTING_LANGUAGE_ENABLE != 0 && SettingController.CurrentLanguage < perLanguage.Count ? perLanguage[SettingController.CurrentLanguage]
        : text.Length > 0 ? TextTranslator.Translate(text) : "";
}
