/*
 * Checks that preferences survive closing, damage, blocked files and hand-made edits. Preferences
 * is static, so each test opens it on a temporary folder of its own, and Dispose closes it and
 * resets the hooks before the folder is deleted. Reopen is the usual step between writing and
 * checking, because values then have to come from the disk and not from memory. Other tests write,
 * damage or block the newest file directly to see what the next opening or saving makes of it.
 */
using System.Globalization;
using Xunit;

namespace Engine.Tests;

public sealed class PreferencesTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("preferences-").FullName;

    /// <summary>
    /// The tests read, damage and block this file directly, so its name must match the one
    /// Preferences writes.
    /// </summary>
    private string Newest => Path.Combine(folder, "preferences.json");

    public void Dispose()
    {
        Preferences.Close();
        // Static hooks outlive the test, so they are put back for whichever test runs next.
        Preferences.SavingFailed = static () => { };
        PictureCache.Open(null);
        Directory.Delete(folder, recursive: true);
    }

    [Theory]
    [InlineData("en-US")]
    [InlineData("de-DE")]
    [InlineData("ar-SA")]
    public void AnotherLanguageReadsTheSameValues(string language)
    {
        // 16,777,217 is the first whole number that a float can't hold, so it would come back
        // changed if integers passed through floats.
        int[] numbers = [0, 7, -1, 16_777_217, int.MaxValue, int.MinValue];
        float[] floats = [0.1f, -2.9f, 1, 1e-20f, float.MaxValue, 1_234_567.9f];
        // Texts that could upset a parser: one that looks like a number, one with quotes, a
        // backslash and a zero character, half a surrogate pair, and one that is JSON itself.
        string[] texts = ["", "12", "Nguyễn \"Ánh\" \\ 🏮\n\0", "\ud83c", "{\"a\": [1.5]}"];
        Preferences.Open(folder);
        for (int i = 0; i < numbers.Length; i++)
            Preferences.SetInt($"int {i}", numbers[i]);
        for (int i = 0; i < floats.Length; i++)
            Preferences.SetFloat($"float {i}", floats[i]);
        for (int i = 0; i < texts.Length; i++)
            Preferences.SetString($"tëxt {i}", texts[i]);

        // Only closing and opening happen in the other language, where a decimal sign may be a
        // comma. That is where numbers turn into text and back.
        InLanguage(language, Reopen);

        Assert.Equal(numbers, numbers.Select((_, i) => Preferences.GetInt($"int {i}", 99)));
        Assert.Equal(floats, floats.Select((_, i) => Preferences.GetFloat($"float {i}", 99)));
        // Half a surrogate pair has no UTF-8 form. Both sides are mapped to the replacement
        // character, so it may come back either way.
        Assert.Equal(texts.Select(text => text.Replace('\ud83c', '\ufffd')), texts.Select((_, i) => Preferences.GetString($"tëxt {i}", "?")).Select(text => text.Replace('\ud83c', '\ufffd')));
    }

    [Fact]
    public void WhatIsOfAnotherKindOrMissingReadsAsTheDefault()
    {
        Preferences.Open(folder);
        Preferences.SetString("name", "5");
        Preferences.SetInt("coins", 5);
        Preferences.SetInt("gone", 5);
        Reopen();
        Preferences.Delete("gone");   // the last that happens before the game is closed
        Reopen();

        // "name" holds a text and "coins" a number, so asking for the other kind gives the
        // default, even though "5" could be parsed.
        Assert.Equal((1, 2f, "3"), (Preferences.GetInt("name", 1), Preferences.GetFloat("gone", 2), Preferences.GetString("coins", "3")));
        Assert.False(Preferences.Has("gone"));
    }

    [Fact]
    public void ChangesAreWrittenWithinASecondAndAtAPause()
    {
        var scene = new TestScene();
        scene.Add<PreferenceSaver>();
        Preferences.Open(folder);

        Preferences.SetInt("a", 1);
        scene.Run(0.5f);
        // Half a second after the change nothing is on the disk yet, so changes are gathered
        // before they are written.
        Assert.False(File.Exists(Newest));
        Preferences.SetInt("a", 2);   // doesn't delay the save
        scene.Run(0.4f);
        // The first change is now 0.9 s old and the second only 0.4 s. The file must come without
        // more scene time, so the wait counts from the first change.
        WaitFor("\"a\": 2");

        Preferences.SetInt("a", 3);
        scene.Pause(true);
        // The scene doesn't run after the pause, so the pause itself has to bring about the save.
        WaitFor("\"a\": 3");
    }

    [Theory]
    [InlineData("cut off")]
    [InlineData("one digit differs")]
    [InlineData("zeros")]
    [InlineData("empty")]
    public void ADamagedFileCostsOnlyWhatTheSpareLacks(string damage)
    {
        Preferences.Open(folder);
        Preferences.SetInt("coins", 100);
        Reopen();
        Preferences.SetInt("coins", 107);
        // The newest file now says 107, and the save before it, with 100, is the spare.
        Reopen();
        byte[] bytes = File.ReadAllBytes(Newest);
        File.WriteAllBytes(Newest, damage switch
        {
            "cut off" => bytes[..^5],
            "one digit differs" => [.. bytes.Select(b => b == '7' ? (byte)'8' : b)],
            "zeros" => new byte[bytes.Length],
            _ => [],
        });

        Reopen();
        Assert.Equal(100, Preferences.GetInt("coins"));

        // The damaged file must not become the spare.
        Preferences.SetInt("coins", 101);
        Reopen();
        // Spoils the file that holds 101. If the earlier damaged file had become the spare, no
        // good file would be left. The answer 100 shows that the first spare was kept.
        File.WriteAllText(Newest, "{");
        Reopen();
        Assert.Equal(100, Preferences.GetInt("coins"));
    }

    /// <summary>A virus scanner or a backup may hold the file while the game starts. The spare would be older.</summary>
    [Fact]
    public void AFileThatIsHeldForAMomentIsWaitedFor()
    {
        Preferences.Open(folder);
        Preferences.SetInt("coins", 100);
        Reopen();
        Preferences.SetInt("coins", 107);
        Preferences.Close();
        var write = Log.Write;
        // Opened without sharing, so nobody else can read the file until it is disposed.
        using var held = new FileStream(Newest, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        // The first line logged lets go of the file. Opening runs on this same thread, so it has
        // to log while it waits and then try again.
        Log.Write = _ => held.Dispose();
        try
        {
            Preferences.Open(folder);
        }
        finally
        {
            Log.Write = write;
        }

        // 107 comes from the file that was held; the spare would give 100.
        Assert.Equal(107, Preferences.GetInt("coins"));
    }

    [Fact]
    public void AFileWrittenByHandNeedsNoSum()
    {
        File.WriteAllText(Newest, """{ "values": { "coins": 5, "speed": 1.5, "name": "Kit" } }""");

        Preferences.Open(folder);

        Assert.Equal((5, 1.5f, "Kit"), (Preferences.GetInt("coins"), Preferences.GetFloat("speed"), Preferences.GetString("name")));
    }

    [Fact]
    public void WhatALaterVersionOrAHandHasAddedSparesTheRest()
    {
        // Mixes good values with ones no getter can return: 1e400 is beyond a double, -1e39 beyond
        // a float, and a boolean and a list are of other kinds. Each of these reads as the
        // default, without harm to its neighbours.
        File.WriteAllText(Newest, """{ "version": [2, {"a": 1}], "values": { "coins": 5, "rich": 1e400, "far": -1e39, "on": true, "list": [1, {"b": null}], "speed": 1.5 }, "new": "ö" }""");
        Preferences.Open(folder);
        Assert.Equal((5, 1.5f, 7, 7, 7), (Preferences.GetInt("coins"), Preferences.GetFloat("speed"), Preferences.GetInt("rich", 7), Preferences.GetInt("far", 7), Preferences.GetInt("on", 7)));

        Preferences.SetInt("coins", 6);
        Reopen();
        Reopen();

        Assert.Equal(6, Preferences.GetInt("coins"));
        string written = File.ReadAllText(Newest);
        // Compared as exact text, so what isn't understood must be written back with its spacing,
        // and not only with its meaning.
        Assert.All(["\"version\": [2, {\"a\": 1}]", "\"on\": true", "[1, {\"b\": null}]", "\"new\": \"ö\""], kept => Assert.Contains(kept, written, StringComparison.Ordinal));
    }

    /// <summary>The usual cause is a disk full of pictures. Here a folder is in the way.</summary>
    [Fact]
    public void AFailedSaveIsToldOnceTriedAgainAndCostsThePictures()
    {
        int told = 0;
        Preferences.SavingFailed = () => told++;
        string pictures = Path.Combine(folder, "pictures");
        PictureCache.Open(pictures);
        var scene = new TestScene();
        scene.Add<PreferenceSaver>();
        Preferences.Open(folder);
        // A folder with the name of the file makes each save fail until it is removed.
        Directory.CreateDirectory(Newest);
        Preferences.SetInt("coins", 5);
        scene.WaitFor(() => told > 0);
        scene.Run(3);
        // Three more seconds of failing must not call the hook again, and the folder of cached
        // pictures has been given up to make room.
        Assert.Equal((1, false), (told, Directory.Exists(pictures)));

        Directory.Delete(Newest);
        // No value has changed since the failure, so the file can only come from another try.
        scene.WaitFor(() => File.Exists(Newest));
        Reopen();
        Assert.Equal(5, Preferences.GetInt("coins"));
    }

    [Fact]
    public void OneProgramAtATimeHasTheFolder()
    {
        using (FolderLock.Take(folder))
            Assert.Null(FolderLock.Take(folder));
        using var next = FolderLock.Take(folder);
        Assert.NotNull(next);
        // This path leads through the "lock" entry inside the folder, where no folder can be made.
        // That is not the same as being taken, so the result must not be null.
        using var nowhere = FolderLock.Take(Path.Combine(folder, "lock", "below-a-file"));
        Assert.NotNull(nowhere);
    }

    private void Reopen()
    {
        // Closing writes what is still unsaved, so it has to come before opening.
        Preferences.Close();
        Preferences.Open(folder);
    }

    /// <summary>
    /// Looks again and again for up to 10 s of real time, because the save may reach the disk a
    /// little after the scene has asked for it.
    /// </summary>
    private void WaitFor(string text) =>
        Assert.True(SpinWait.SpinUntil(() => Written().Contains(text, StringComparison.Ordinal), TimeSpan.FromSeconds(10)));

    /// <summary>Empty while the file is being replaced: Windows lets nobody read it then, nor replace it while somebody reads and doesn't allow it.</summary>
    private string Written()
    {
        try
        {
            using var file = new StreamReader(new FileStream(Newest, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete));
            return file.ReadToEnd();
        }
        catch (IOException)
        {
            // Also the answer before the first save, since FileNotFoundException is an
            // IOException.
            return "";
        }
    }

    private static void InLanguage(string language, Action action)
    {
        var before = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new(language);
        action();
        CultureInfo.CurrentCulture = before;
    }
}
