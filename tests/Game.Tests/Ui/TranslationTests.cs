/*
 * Compares the real translation table with what the game shows: templates, string literals in the
 * source code and conversations. Table reads the entries of all files, and the tests collect
 * whatever is absent or inconsistent. None then fails with the complete list as its message. The
 * constructor must come first, since it makes the assets folder available to Resources. The source
 * code is searched as plain text with regular expressions, so only literals written directly in a
 * translating call are found.
 */
using System.Text.RegularExpressions;
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using Xunit;

namespace LanternBeat.Ui;

public partial class TranslationTests
{
    /// <summary>Screens made of samples, to look at and to try.</summary>
    private static readonly string[] SampleScenes = ["DrawingTest", "SampleChooser", "SampleEffects", "SampleList", "SampleSheet", "Widgets"];

    /// <summary>
    /// Runs before each test. Only the opened folder matters, so the scene itself is dropped.
    /// </summary>
    public TranslationTests() => _ = new TestScene(Assets.Folder);

    [Fact]
    public void EveryTextHasAllLanguagesWithItsPlaceholdersAndTags()
    {
        var wrong = new List<string>();
        foreach (var (text, languages) in Table())
        {
            wrong.AddRange(GameConfig.LANGUAGES_CODE.Except(languages.Keys).Select(missing => $"{missing} of '{text}' is missing"));
            // The key is the text in the code, so its placeholders and tags are the measure for
            // all languages, English included.
            wrong.AddRange(languages.Where(l => l.Value.Length == 0 || !Marks(l.Value).SequenceEqual(Marks(text))).Select(l => $"{l.Key}: '{l.Value}'"));
        }

        None(wrong);
    }

    /// <summary>
    /// Table returns a list of pairs and not a dictionary, so a key that stands in two files is
    /// still there twice.
    /// </summary>
    [Fact]
    public void EveryTextStandsInOneFile() =>
        None(Table().GroupBy(entry => entry.Key).Where(same => same.Count() > 1).Select(same => same.Key));

    [Fact]
    public void EveryTextOfTheScreensIsTranslated()
    {
        // Has to happen before templates are read, because the search below collects
        // TextTranslatorUI components and not plain texts.
        TextTranslator.TranslateTemplates();
        var known = Table().Select(entry => entry.Key).ToHashSet();
        var shown = new List<TextTranslatorUI>();
        foreach (string file in Directory.GetFiles(Assets.Folder, "*.xml", SearchOption.AllDirectories))
        {
            // Resources are loaded without their extension, so the four characters of ".xml" are
            // cut off: Scenes/Stage.xml becomes Scenes/Stage.
            string path = Path.GetRelativePath(Assets.Folder, file)[..^4];
            // Read stands last, so files that are skipped by name aren't loaded at all.
            if (!path.EndsWith(".machine", StringComparison.Ordinal) && !SampleScenes.Any(sample => path == Path.Combine("Scenes", sample)) && Read(path) is { } template)
                template.GetAllBelow(shown);
        }

        None(shown.Where(s => s.Enabled && s.textUI is not null && !known.Contains(s.textUI.content)).Select(s => $"{s.Object}: {s.textUI!.content}").Distinct());
    }

    [Fact]
    public void EveryTextInCodeIsTranslated()
    {
        var known = Table().Select(entry => entry.Key).ToHashSet();
        // Goes from files to translating calls, and from these to the literals among their
        // arguments. A literal is unescaped before the lookup, because the source has \n as two
        // characters where the table has a line break.
        var missing =
            from file in Directory.GetFiles(Path.Combine(Assets.Folder, "../src/Game"), "*.cs", SearchOption.AllDirectories)
            from Match call in TranslatorCall().Matches(File.ReadAllText(file))
            from Match literal in Literal().Matches(call.Value)
            let text = Regex.Unescape(literal.Groups[1].Value)
            where !known.Contains(text)
            select $"{Path.GetFileName(file)}: {text}";

        None(missing.Distinct());
    }

    [Fact]
    public void EveryLineOfEveryConversationIsTranslated()
    {
        var known = Table().Select(entry => entry.Key).ToHashSet();
        // Conversations translated as whole files are left out, both the base and its versions:
        // with talk-de.txt present, "talk" is skipped for having that neighbour and "talk-de" for
        // its ending. The lines of the others must be in the table.
        var missing =
            from talk in Resources.LoadAll<TextAsset>("maps")
            where !GameConfig.LANGUAGES_CODE.Any(code => File.Exists(Path.Combine(Assets.Folder, $"{talk.Name}-{code}.txt")) || talk.Name.EndsWith("-" + code, StringComparison.Ordinal))
            from line in DialogueText.Read(talk.Text, out _)
            where !known.Contains(line.Text)
            select $"{talk.Name}: {line.Text}";

        None(missing);
    }

    /// <summary>
    /// Walks the sequence twice, once for the condition and once for the message, so a query passed
    /// here must be repeatable.
    /// </summary>
    private static void None(IEnumerable<string> wrong) => Assert.True(!wrong.Any(), string.Join('\n', wrong));

    private static List<KeyValuePair<string, Dictionary<string, string>>> Table() =>
        [.. Resources.LoadAll<Dictionary<string, Dictionary<string, string>>>("TextTranslator").SelectMany(static file => file)];

    /// <summary>
    /// Sorting lets a translation change the order of words: "{1} of {0}" has the same marks as
    /// "{0}: {1}". Repeated marks are kept, so their number must agree as well.
    /// </summary>
    private static IEnumerable<string> Marks(string text) => Mark().Matches(text).Select(static m => m.Value).Order(StringComparer.Ordinal);

    /// <summary>Templates that need arguments are seen where they are used.</summary>
    private static SceneObject? Read(string path)
    {
        // Only a missing argument is forgiven; any other problem of a template fails the test. The
        // filter goes by the wording of the message, so the two must be changed together.
        try
        {
            return Resources.Load<SceneObject>(path);
        }
        catch (AssetException wrong) when (wrong.Message.Contains("needs the argument", StringComparison.Ordinal))
        {
            return null;
        }
    }

    /// <summary>
    /// Finds placeholders with or without a format, such as {0} and {0:0.0}, and opening and
    /// closing tags.
    /// </summary>
    [GeneratedRegex("""\{\w+[^}]*\}|<[^>]+>""")]
    private static partial Regex Mark();

    // Matches the arguments of a call, which may contain brackets themselves.
    [GeneratedRegex("""(?:\bTranslate|ByContentDefault)\((?:[^()"]|"(?:\\.|[^"\\])*"|\((?:[^()"]|"(?:\\.|[^"\\])*")*\))*\)""")]
    private static partial Regex TranslatorCall();

    /// <summary>
    /// Group 1 is what stands between the quotes, still escaped. A quote right after $ can't begin
    /// a match, and one right before = or =&gt; can't end it.
    /// </summary>
    [GeneratedRegex("""(?<!\$)"((?:\\.|[^"\\])*)"(?!\s*(?:=>|=))""")]
    private static partial Regex Literal();
}
