/*
 * Checks how texts are looked up and how objects take on the current language. The tests use a
 * small table and a template of their own, so they don't depend on the real translations. Speak
 * changes the static language setting, but a text on an object changes only when it is refreshed
 * or updated after that. Dispose sets the static settings back, because they outlive a test.
 */
using Engine;
using LanternBeat.Core;
using Xunit;

namespace LanternBeat.Ui;

public sealed class TextTranslatorTests : IDisposable
{
    /// <summary>
    /// The English of "OK" is deliberately another word, so that a test can tell the English entry
    /// from the key itself. Japanese is empty and German is absent there, which are two different
    /// ways of missing.
    /// </summary>
    private const string Table = """{ "OK": { "en": "Okay", "vi": "Đồng ý", "ja": "" }, "Yes": { "en": "Yes", "vi": "Có" }, "id": { "en": "Score", "de": "Punkte" } }""";

    private readonly TestScene scene = new(
        ("TextTranslator/Common.json", Table),
        ("Ui/Door.xml", """<object><object name="Sign"><Text>Yes</Text></object><object name="Number"><Text>7</Text></object></object>"""));

    /// <summary>
    /// Field initialisers run before the constructor, so the table and the template are already
    /// available here. The template is added only later, by the test that needs it.
    /// </summary>
    public TextTranslatorTests() => TextTranslator.TranslateTemplates();

    public void Dispose()
    {
        GameConfig.SETTING_LANGUAGE_ENABLE = 1;
        Speak("en");
        TextStyles.Language = "";
    }

    [Theory]
    [InlineData("vi", "OK", "Đồng ý")]
    [InlineData("ja", "OK", "OK")]           // empty
    [InlineData("de", "OK", "OK")]           // missing
    [InlineData("en", "OK", "Okay")]
    [InlineData("vi", "Maybe", "Maybe")]
    [InlineData("vi", "OK", "Okay", 0)]      // an operator wants English only
    public void AMissingTranslationGivesTheEnglishText(string language, string text, string expected, int isOn = 1)
    {
        Speak(language);
        GameConfig.SETTING_LANGUAGE_ENABLE = isOn;

        Assert.Equal(expected, TextTranslator.Instance.GetCurrentLanguageTextByContentDefault(text));
    }

    /// <summary>
    /// An unknown id gives an empty text. A known id gives the passed text if its English entry
    /// differs from it, or if the language is missing.
    /// </summary>
    [Theory]
    [InlineData("id", "Score", "de", "Punkte")]
    [InlineData("id", "Score", "fr", "Score")]
    [InlineData("id", "Points", "de", "Points")]
    [InlineData("other", "Score", "de", "")]
    public void AnIdFindsATextOnlyIfBothMeanTheSame(string id, string text, string language, string expected) =>
        Assert.Equal(expected, TextTranslator.Instance.GetText(id, text, language));

    [Fact]
    public void TextsOfTemplatesFollowTheLanguageUntilCodeSaysSomethingElse()
    {
        Speak("vi");
        var sign = scene.Add("Ui/Door").Child("Sign")!.Need<Text>();
        scene.Step();
        string first = sign.content;
        Speak("en");
        TextTranslator.Refresh(scene.Root);
        string second = sign.content;
        // Once code has set a text, refreshing must leave it alone, even in another language.
        sign.Set("Closed");
        Speak("vi");
        TextTranslator.Refresh(scene.Root);

        Assert.Equal(("Có", "Yes", "Closed"), (first, second, sign.content));
        sign.Set($"{7} lamps");
        TextTranslator.Refresh(scene.Root);
        Assert.Equal("7 lamps", sign.Written);
    }

    [Fact]
    public void CodeChoosesWhatIsTranslated()
    {
        Speak("vi");
        var sign = new SceneObject("Sign", scene.Root).Add<Text>().Object.Add<InScriptTextTranslatorUI>();
        sign.SetOriginText("Yes");
        sign.OnUpdateTextLandguage();
        // The second origin replaces the first, although the first has already been translated and
        // shown.
        sign.SetOriginText("OK");
        sign.OnUpdateTextLandguage();

        Assert.Equal("Đồng ý", sign.textUI!.content);
    }

    [Fact]
    public void AfterTheLastLanguageComesTheFirst()
    {
        // One step forward from the last language reaches the first, and one step back must go
        // round the other way.
        Speak("zh-CN");
        var name = new SceneObject("Name", scene.Root).Add<Text>().Object.Add<LanguageName>();
        name.Step(1);
        string next = name.textUI!.content;
        name.Step(-1);

        Assert.Equal(("Deutsch", "简体中文"), (next, name.textUI.content));
    }

    /// <summary>
    /// The setting is an index. A code that isn't in the list would give -1, so tests should pass
    /// listed ones.
    /// </summary>
    private static void Speak(string language) => Settings.CurrentLanguage = Array.IndexOf(GameConfig.LANGUAGES_CODE, language);
}
