using System.Globalization;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>
/// Translates the game's English texts into the player's language. The English text itself is the key.
/// The translations are in <c>assets/TextTranslator</c>, one file for each subsystem.
/// </summary>
public sealed class TextTranslator : Singleton<TextTranslator>
{
    private const string English = "en";
    private const string Folder = "TextTranslator";

    private readonly Dictionary<string, Dictionary<string, string>> translations = [];

    /// <summary>From now on, translates every text that a template contains.</summary>
    public static void TranslateTemplates() => Resources.WrittenText = static component =>
    {
        if (component is not Text { plain: false } text || !text.content.Any(char.IsLetter))
            return;
        if (text.Object.Get<TextTranslatorUI>() is { } known)
            known.ReadAgain();
        else
            text.Object.Add<TextTranslatorUI>(translator => translator.textUI = text);
    };

    /// <summary>Updates all texts on and below an object to the language that the player has chosen.</summary>
    public static void Refresh(SceneObject top)
    {
        var shown = new List<TextTranslatorUI>();
        top.GetAllBelow(shown);
        shown.ForEach(static text => text.OnUpdateTextLandguage());
    }

    /// <summary>Updates all texts of the game. Call this when the player has chosen another language.</summary>
    public static void RefreshAll()
    {
        Refresh(Scenes.Root);
        Refresh(Scenes.Permanent);
    }

    /// <summary>Returns the text in the player's language, or unchanged if it has no translation. Pass a literal: tests search the code for it.</summary>
    public static string Translate(string text) => Instance.GetCurrentLanguageTextByContentDefault(text);

    /// <summary>Translates a text, then fills in {0}, {1} and so on.</summary>
    public static string Translate(string text, params object[] parts)
    {
        string format = Translate(text);
        return string.Format(CultureInfo.CurrentCulture, format, parts);
    }

    /// <inheritdoc cref="Translate(string)"/>
    public string GetCurrentLanguageTextByContentDefault(string text)
    {
        string language = Settings.CurrentLanguageCode;
        Follow(language);
        if (!translations.TryGetValue(text, out var known))
            DebugLogger.LogError($"No translation for content = {text}");
        else if (known.GetValueOrDefault(language) is not { Length: > 0 } translated)
            DebugLogger.LogError($"No translation for language {language} of content = {text}");
        else
            return translated;
        return text;
    }

    /// <summary>Returns a translation by id; empty if the id is unknown. Logs an error if game and table have different English texts for it.</summary>
    public string GetText(string id, string defaultText, string code)
    {
        if (GameConfig.SETTING_LANGUAGE_ENABLE <= 0)
            return defaultText;
        if (!translations.TryGetValue(id, out var known))
        {
            DebugLogger.LogError($"No translation for text_id = {id}");
            return "";
        }

        string english = known.GetValueOrDefault(English, "");
        if (english != defaultText)
            DebugLogger.LogError($"ERROR: default text in game and in data differ \n text_id = {id} text_default = {defaultText} -- text in data = {english}");
        else if (known.GetValueOrDefault(code) is not { Length: > 0 } translated)
            DebugLogger.LogError($"No translation for language {code} of text_id = {id}");
        else
            return translated;
        return defaultText;
    }

    /// <summary>Returns a translation by id, or an empty text if there is none.</summary>
    public string GetText(string id, string code) => translations.GetValueOrDefault(id)?.GetValueOrDefault(code) ?? "";

    protected override void Initialize()
    {
        foreach (var file in Resources.LoadAll<Dictionary<string, Dictionary<string, string>>>(Folder))
            foreach (var (text, known) in file)
                translations.TryAdd(text, known);
    }

    /// <summary>Sets the language for fonts and numbers, because some letters and the separators in numbers differ between languages.</summary>
    private static void Follow(string language)
    {
        if (language.StartsWith(TextStyles.Language, StringComparison.Ordinal) && TextStyles.Language.Length > 0)
            return;
        TextStyles.Language = language.Split('-')[0];
        var culture = new CultureInfo(language);
        if (language == "fr")
            culture.NumberFormat.NumberGroupSeparator = "\u00A0";   // the narrow space that French prefers isn't in the fonts
        CultureInfo.CurrentCulture = culture;
    }
}
