/*
 * Checks how dialogue text is parsed into lines and how a Dialog plays those lines, ends and tells
 * whoever waits for it. The parser cases call DialogueText.Read directly; the playing cases get
 * their dialog from Open, which clones the prefab into the TestScene, gives it its text and loads
 * it, and then let frames pass or strike keys. A count raised by the end callback shows whether
 * the end was told, and how often. xUnit makes a new instance for each case, so no two cases share
 * a scene.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Gameplay;

public sealed class DialogTests
{
    private readonly TestScene scene = new(Assets.Folder);

    /// <summary>
    /// The flag is one for the whole text: it is false in the second case, so "sad:No." stays text
    /// there although it looks like an expression, and ":x" without a second colon gives no line. A
    /// null entry in the JSON is left out.
    /// </summary>
    [Theory]
    [InlineData(":bf:happy:Hi: you\n\n:dad:sad:No.", true, "bf happy 'Hi: you', dad sad 'No.'")]
    [InlineData(":bf:Hi\r\n:dad:sad:No.\n:x", false, "bf  'Hi', dad  'sad:No.'")]
    [InlineData("bf:happy:Hi", true, "bf happy 'Hi'")]
    [InlineData("""{"dialogue": [null, {"portrait": "bf", "expression": "happy", "text": ":Hi", "boxState": "loud", "sound": "squeak"}]}""", true, "bf happy ':Hi' loud squeak")]
    [InlineData("", false, "")]
    public void ConversationsAreRead(string text, bool hasExpression, string expected)
    {
        var lines = DialogueText.Read(text, out bool named);

        Assert.Equal((hasExpression, expected), (named, string.Join(", ", lines.Select(static l =>
            $"{l.Speaker} {l.Expression} '{l.Text}'{(l.BoxState.Length > 0 ? " " : "")}{l.BoxState}{(l.Sound.Length > 0 ? " " : "")}{l.Sound}"))));
    }

    [Fact]
    public void ATapCompletesALineAndTheNextGoesOn()
    {
        int ended = 0;
        var dialog = Open(":dad:A long line to read\n:bf:And another", () => ended++);
        scene.Run(0.3f);
        Assert.InRange(dialog.dialogText.shown, 2, 8);
        Assert.True(dialog.opPlayer!.IsActive && !dialog.myPlayer!.IsActive);

        // A completed line would have -1 as its shown count, so the range also proves that J
        // didn't complete it.
        scene.Strike(Key.J);   // may have been meant for a note
        Assert.InRange(dialog.dialogText.shown, 2, 10);

        scene.Strike(Key.Enter);
        Assert.Equal((-1, "dad"), (dialog.dialogText.shown, dialog.Current!.Speaker));

        // J could not complete a line, but it may leave one that is complete.
        scene.Press(Key.J, isDown: true, moment: 0);
        scene.Step();
        Assert.Equal("And another", dialog.Current!.Text);
        Assert.True(dialog.myPlayer!.IsActive && !dialog.opPlayer.IsActive);

        // Two skips are enough to finish the last line and leave it; the extra End must not tell
        // the end a second time.
        dialog.OnSkip();
        dialog.OnSkip();
        dialog.End();
        Assert.Equal((1, false), (ended, dialog.Object.IsActive));
    }

    [Fact]
    public void WhatRunsByItselfWaitsAfterATap()
    {
        var dialog = Open(":dad:One\n:dad:Two two two two two two two two two\n:dad:Three", null, d => d.autoRun = true);
        scene.Run(0.9f);
        dialog.OnSkip();   // shortly before it would have gone on
        // Had the wait of the first line survived the tap, it would run out in this time and set
        // shown to -1.
        scene.Run(0.4f);

        Assert.InRange(dialog.dialogText.shown, 1, 20);   // still appearing: the old wait doesn't complete it
        scene.Run(6);
        Assert.False(dialog.Object.IsActive);
    }

    [Theory]
    [InlineData(":dad:Hi", 0)]
    [InlineData(null, 1)]
    [InlineData("{\"dialogue\": [{\"text\": \"Hi}]}", 1)]
    public void WhoeverWaitsForTheEndIsTold(string? text, int endedAtOnce)
    {
        int ended = 0;
        var write = Log.Write;
        // The broken JSON is expected here, so the log is silent while it loads; it is put back
        // before the first assertion, so that a failing one can't leave it silent.
        Log.Write = static _ => { };
        var dialog = Open(text, () => ended++);
        Log.Write = write;
        Assert.Equal(endedAtOnce, ended);

        // A dialog that is destroyed while it still plays must tell its end too, and one that has
        // already ended must not tell it again.
        dialog.Object.Parent!.DestroyNow();

        Assert.Equal(1, ended);
    }

    /// <summary>A tap shows the next line, so text that doesn't fit into the box can never be read.</summary>
    [Theory]
    [InlineData("Gameplay/Stage/Dialog", "*Dialog*.txt")]
    [InlineData("Gameplay/Play/tutorial-wrong-tap", "tutorial-*.txt")]
    public void EveryLineFitsItsBoxInEveryLanguage(string box, string files)
    {
        var words = Resources.Load<SceneObject>(box)!.Clone(scene.Root).Find<Dialog>()!.dialogText;
        words.Object.FindAbove<Dialog>()!.SetActive(true);
        var tooLong = new List<string>();
        foreach (string file in Directory.GetFiles(Path.Combine(Assets.Folder, "maps"), files))
        {
            foreach (var line in DialogueText.Read(File.ReadAllText(file), out _))
            {
                for (int language = 0; language < GameConfig.LANGUAGES_CODE.Length; language++)
                {
                    Settings.CurrentLanguage = language;
                    words.Set(TextTranslator.Instance.GetCurrentLanguageTextByContentDefault(line.Text));
                    scene.Step();
                    // The height is measured with the text wrapped at the width of the box. Texts
                    // are collected instead of asserted one by one, so a failure lists all that
                    // are too long.
                    if (words.Measure(words.Size.X).Y > words.Size.Y)
                        tooLong.Add(words.content);
                }
            }
        }

        Preferences.Close();
        Assert.Equal("", string.Join('\n', tooLong));
    }

    /// <summary>
    /// A null text leaves the dialog without an asset. The set action runs before Load, so that
    /// options such as autoRun hold from the first line on.
    /// </summary>
    private Dialog Open(string? text, Action? onEnd, Action<Dialog>? set = null)
    {
        var dialog = Resources.Load<SceneObject>("Gameplay/Stage/Dialog")!.Clone(scene.Root).Find<Dialog>()!;
        dialog.dialogTextAsset = text is null ? null : new("Talk", text);
        set?.Invoke(dialog);
        dialog.Load("maps/none", onEnd);
        return dialog;
    }
}
