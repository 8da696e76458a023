/*
 * Shapes every translated text in the fonts chosen for its language and collects those with
 * missing glyphs, so that one failure lists them all.
 */
using Xunit;

namespace Engine.Tests;

public class TranslationLetterTests
{
    /// <summary>A letter that no font has would be drawn as nothing.</summary>
    [Theory]
    [InlineData("body")]
    [InlineData("title")]
    public void EveryTranslationHasItsLetters(string style)
    {
        _ = new TestScene(Assets.Folder);
        var missing = new List<string>();
        try
        {
            foreach (var (language, text) in Resources.LoadAll<Dictionary<string, Dictionary<string, string>>>("TextTranslator")
                .SelectMany(static file => file.Values).SelectMany(static languages => languages))
            {
                // Only the first two characters of the language key choose the fonts.
                TextStyles.Language = language[..2];
                var fonts = TextStyles.Current.Fonts(TextStyles.Current[style]);
                if (text.Split('\n').Any(line => fonts.Shape(line, 40).MissingGlyphs > 0))
                    missing.Add($"{language}: {text}");
            }
        }
        finally
        {
            // The language is static and would otherwise carry over into later tests.
            TextStyles.Language = "";
        }

        Assert.True(missing.Count == 0, string.Join('\n', missing));
    }
}
