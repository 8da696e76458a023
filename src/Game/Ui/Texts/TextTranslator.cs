using System.Globalization;
using Engine;
using LanternBeat.Core;
using LanternBeat.Tools;

namespace LanternBeat.Ui;

/// <summary>
/// Turns the game's English texts into those of the player's language. The English text itself is the key.
/// The translations lie in <c>assets/TextTranslator</c>, a file for each subsystem.
/// </summary>
public sealed class TextTranslator : Singleton<TextTranslator>
{
    private const string English = "en";
    private const string Folder = "TextTranslator";

    private readonly Dictionary<string, Dictionary<string, string>> translations = [];

    private static bool IsOn => GameConfig.SETTING_LANGUAGE_ENABLE > 0;

    /// <summary>Lets all texts that templates write be translated, from now on.</summary>
    public static void TranslateTemplates() => Resources.WrittenText = static component =>
    {
        if (component is not Text { plain: false } text || !text.content.Any(char.IsLetter))
            return;
        if (text.Object.Get<TextTranslatorUI>() is { } known)
            known.ReadAgain();
        else
            text.Object.Add<TextTranslatorUI>(translator => translator.textUI = text);
    };

    /// <summary>Shows all texts on and below an object in the language that the player has chosen now.</summary>
    public static void Refresh(SceneObject top)
    {
        var shown = new List<TextTranslatorUI>();
        top.GetAllBelow(shown);
        shown.ForEach(static text => text.OnUpdateTextLandguage());
    }

    /// <summary>To be called when the player has chosen another language.</summary>
    public static void RefreshAll()
    {
        Refresh(Scenes.Root);
        Refresh(Scenes.Permanent);
    }

    /// <summary>The text in the player's language, or as it is if nobody has translated it. Write the text itself in the brackets, so that tests see it.</summary>
    public static string Translate(string text) => Instance.GetCurrentLanguageTextByContentDefault(text);

    /// <summary>Fills in what belongs in {0}, {1} and so on.</summary>
    public static string Translate(string text, params object[] parts)
    {
        string format = Translate(text);
        return string.Format(CultureInfo.CurrentCulture, format, parts);
    }

    /// <inheritdoc cref="Translate(string)"/>
    public string GetCurrentLanguageTextByContentDefault(string text)
    {
        if (!IsOn)
            return text;
        string language = SettingController.CurrentLanguageCode;
        Follow(language);
        if (!translations.TryGetValue(text, out var known))
            DebugLogger.LogError($"No translation for content = {text}");
        else if (known.GetValueOrDefault(language) is not { Length: > 0 } translated)
            DebugLogger.LogError($"No translation for language {language} of content = {text}");
        else
            return translated;
        return text;
    }

    /// <summary>Looks for a text by its id and checks that the game and the table mean the same.</summary>
    public string GetText(string id, string defaultText, string code)
    {
        if (!IsOn)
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

    /// <summary>Looks for a text by its id; empty if there is none.</summary>
    public string GetText(string id, string code) => translations.GetValueOrDefault(id)?.GetValueOrDefault(code) ?? "";

    protected override void Initialize()
    {
        foreach (var file in Resources.LoadAll<Dictionary<string, Dictionary<string, string>>>(Folder))
            foreach (var (text, known) in file)
                translations.TryAdd(text, known);
    }

    /// <summary>Some letters are drawn differently from language to language, and numbers are written differently.</summary>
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
