/*
 * Covers the small helpers: durations, numbers, Vietnamese letters, mail addresses, random draws,
 * local time, debug output, cache paths and buttons. Several of them depend on state of the whole
 * process, such as the current culture, the TZ variable, PlayerProgressStore.IsDebugMode and
 * Log.Write. A test that changes such state puts it back before it ends, because later tests in
 * the same process would otherwise see it.
 */
using System.Globalization;
using Engine;
using Xunit;

namespace LanternBeat.Core;

public sealed class HelperTests
{
    /// <summary>
    /// Units that are zero are left out: 3605 is 1 h, 0 m and 5 s and becomes "1h 5sec". Zero
    /// itself still gives "0sec", so the text is never empty in these cases.
    /// </summary>
    [Theory]
    [InlineData(0, "0sec")]
    [InlineData(65, "1m 5sec")]
    [InlineData(3605, "1h 5sec")]
    [InlineData(90061, "1d 1h 1m 1sec")]
    public void WaitingTimesAreWritten(int seconds, string expected) => Assert.Equal(expected, TextUtil.FormatDuration(seconds));

    [Fact]
    public void NumbersAreWritten()
    {
        // 11, 12, 13 and 111 take "th" although their last digits are 1, 2 and 3; 102 follows its
        // last digit again.
        Assert.Equal("1st 2nd 3rd 4th 11th 12th 13th 21st 102nd 111th", string.Join(' ', new[] { 1, 2, 3, 4, 11, 12, 13, 21, 102, 111 }.Select(GameUtils.ToOrdinal)));
        Assert.Contains("number 0 is invalid order", Assert.ThrowsAny<ArgumentException>(() => GameUtils.ToOrdinal(0)).Message, StringComparison.Ordinal);

        var culture = CultureInfo.CurrentCulture;
        try
        {
            // The expected commas are those of en-US, so the culture is set for the comparison.
            // 1234566.6 is rounded up, not cut off.
            CultureInfo.CurrentCulture = new("en-US");
            Assert.Equal(("1,234,567", "0"), (TextUtil.FormatThousands(1234566.6), TextUtil.FormatThousands(0)));
        }
        finally
        {
            CultureInfo.CurrentCulture = culture;
        }
    }

    /// <summary>
    /// Đ has no decomposition in Unicode, so dropping combining marks alone would leave it as it
    /// is. The letters ï and Ü aren't Vietnamese and have to stay.
    /// </summary>
    [Theory]
    [InlineData("Tiếng Việt", "Tieng Viet")]
    [InlineData("ĐÀ LẠT, Ỷ ưỡn", "DA LAT, Y uon")]
    [InlineData("naïve Ünïcode 灯", "naïve Ünïcode 灯")]
    public void VietnameseMarksAreRemovedForSearching(string text, string expected) => Assert.Equal(expected, TextUtil.RemoveVietnameseMarks(text));

    /// <summary>
    /// A pattern that ends in $ would let the last address through, because in .NET it also matches
    /// just before a final line break.
    /// </summary>
    [Theory]
    [InlineData("Someone.Else+x@Mail.Example.ORG", true)]
    [InlineData("a@localhost", false)]
    [InlineData("a..b@mail.org", false)]
    [InlineData(" a@mail.org", false)]
    [InlineData("a@mail.org\n", false)]
    public void MailAddressesAreChecked(string text, bool isValid) => Assert.Equal(isValid, TextUtil.IsValidEmail(text));

    [Fact]
    public void MembersAreFoundByNameAndNumber()
    {
        // The first three texts fall back to EQUALS and the fourth to LESS_THAN. So "more_than" is
        // found regardless of case and "1" by its number, while the empty text and "nonsense"
        // return their own fallback.
        Assert.Equal(
            [ComparisonKind.MORE_THAN, ComparisonKind.LESS_THAN, ComparisonKind.EQUALS, ComparisonKind.LESS_THAN],
            new[] { "more_than", "1", "", "nonsense" }.Select((text, i) => CommonUtil.ParseEnum(text, i == 3 ? ComparisonKind.LESS_THAN : ComparisonKind.EQUALS)));
    }

    [Fact]
    public void DrawingLeavesTheSourceAlone()
    {
        int[] source = [1, 2, 3, 4, 5, 6, 7, 8];
        // A fixed seed makes the draw repeatable; an unlucky one could return the first five in
        // their old order and fail the check below.
        Dice.Seed(3);

        var taken = Dice.Draw(source, 5).ToList();

        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 8], source);
        Assert.Equal(5, taken.Distinct().Intersect(source).Count());
        Assert.NotEqual(source.Take(5), taken);
        // Asking for 20 out of 8 yields each element once instead of failing.
        Assert.Equal(source, Dice.Draw(source, 20).Order());
        Assert.Empty(Dice.Draw(source, 0));
    }

    [Theory]
    [InlineData("2026-10-24 12:00", "2026-10-26", 37)]
    [InlineData("2026-03-28 12:00", "2026-03-30", 35)]
    [InlineData("2026-06-06 12:00", "2026-06-08", 36)]
    public void SomeDaysAreLongerThanOthers(string from, string to, int hours)
    {
        var (spring, autumn) = (LastSunday(3), LastSunday(10));
        // The zone is one hour ahead of UTC and another hour in summer. Saturday noon to Monday
        // midnight is 36 hours on the clock; the Sunday in between has 25 hours in October, which
        // gives 37, and 23 in March, which gives 35.
        var summer = TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(DateTime.MinValue.Date, DateTime.MaxValue.Date, TimeSpan.FromHours(1), spring, autumn);
        var zone = TimeZoneInfo.CreateCustomTimeZone("Canal", TimeSpan.FromHours(1), "", "", "", [summer]);

        Assert.Equal(hours, TimeUtil.Between(DateTime.Parse(from, CultureInfo.InvariantCulture), DateTime.Parse(to, CultureInfo.InvariantCulture), zone).TotalHours);

        // Week 5 stands for the last such weekday of the month, also when there are only four.
        static TimeZoneInfo.TransitionTime LastSunday(int month) =>
            TimeZoneInfo.TransitionTime.CreateFloatingDateRule(new(1, 1, 1, 2, 0, 0), month, 5, DayOfWeek.Sunday);
    }

    [Fact]
    public void PlayersMayReturnInAnotherTimeZone()
    {
        if (OperatingSystem.IsWindows())
            return;   // it has no time zones for single programs

        var scene = new TestScene(Assets.Folder);
        Startup.CreateServices();
        scene.Step();
        string? home = Environment.GetEnvironmentVariable("TZ");
        var ahead = new List<double>();
        // The original value comes last so that the process ends up in its own zone again. Its
        // offset depends on the machine, which is why only the first two results are compared.
        foreach (string? place in new[] { "Asia/Tokyo", "Pacific/Gambier", home })
        {
            Environment.SetEnvironmentVariable("TZ", place);
            // TimeZoneInfo caches the local zone, so setting TZ alone isn't noticed. Leaving the
            // game and coming back is what has to make GetNow follow the new zone.
            scene.Focus(false);
            scene.Focus(true);
            ahead.Add(Math.Round((TimeUtil.GetNow() - DateTime.UtcNow).TotalHours));
        }

        Preferences.Close();
        Assert.Equal([9, -9], ahead[..2]);
    }

    [Fact]
    public void TheDebugClockOnlyCountsWhileDebugging()
    {
        var festival = new DateTime(2031, 5, 6, 7, 8, 9);
        try
        {
            PlayerProgressStore.IsDebugMode = true;
            TimeUtil.SetDebugTime(festival);
            Assert.InRange(TimeUtil.GetNow(), festival, festival.AddMinutes(1));

            // An offset that can't be read counts as none, even while debug mode is on.
            Preferences.SetString("debug-offset-time", "soon");
            Assert.NotEqual(2031, TimeUtil.GetNow().Year);

            TimeUtil.SetDebugTime(festival);
            // The offset is still stored here, but it must be ignored once debug mode is off.
            PlayerProgressStore.IsDebugMode = false;
            Assert.NotEqual(2031, TimeUtil.GetNow().Year);
        }
        finally
        {
            PlayerProgressStore.IsDebugMode = false;
            TimeUtil.ClearDebugTimeOffset();
        }
    }

    [Fact]
    public void DebugTextsAreOnlyMadeWhileDebugging()
    {
        var written = new List<string>();
        int made = 0;
        string Costly() => $"lantern {++made}";
        var write = Log.Write;
        Log.Write = written.Add;
        try
        {
            // Debug mode is off, so the text must not even be put together. If Costly ran here,
            // the next line would say "lantern 2".
            DebugLogger.Log($"The {Costly()} is lit");
            PlayerProgressStore.IsDebugMode = true;
            DebugLogger.Log($"The {Costly()} is {0.5f:0.00} m wide");
            DebugLogger.Log(null);
        }
        finally
        {
            PlayerProgressStore.IsDebugMode = false;
            Log.Write = write;
        }

        Assert.Equal(["[DEBUG] The lantern 1 is 0.50 m wide", "[DEBUG] "], written);
    }

    [Fact]
    public void AddressesThatDifferGetFilesThatDifferAndNoneLeavesTheFolder()
    {
        // The addresses differ in ways that a careless file name would lose: a query, a missing
        // dot, steps upwards, 900 characters, a name that Windows reserves, and no name at all.
        string[] urls =
        [
            "https://a.b/img/x.png", "https://a.b/img/x.png?v=2", "https://a.b/img/xpng", "https://a.b/../../../etc/passwd",
            "https://a.b/" + new string('x', 900), "https://a.b/%2e%2e/%2e%2e/con", "https://a.b/",
        ];

        var paths = urls.Select(url => GameUtils.GetCachePathForUrl(url, "Banners")).ToList();

        Assert.Equal(urls.Length, paths.Distinct().Count());
        Assert.All(paths, path => Assert.StartsWith(Path.Combine(Application.DataFolder, "Banners"), path, StringComparison.Ordinal));
        // Writing to each path shows that the file system accepts the names, including the one
        // made from the very long address.
        Assert.All(paths, path => AtomicFile.Write(path, [1]));
        Assert.Equal("", GameUtils.GetCachePathForUrl("no address", "Banners"));
        Assert.Equal("", GameUtils.GetCachePathForUrl("https://a.b/x", "../Banners"));
    }

    [Fact]
    public void ButtonsAreSilencedAndCleared()
    {
        var scene = new TestScene();
        var list = new SceneObject("List", scene.Root);
        var heading = new SceneObject("Heading", list);
        var row = new SceneObject("Row", list).Add<Button>();
        var sleeping = new SceneObject("Sleeping", list, active: false).Add<Button>();
        int clicks = 0;
        row.onClick.Add(() => clicks++);

        GameUtils.ClearButtonListeners(row);
        row.Click();
        // Only active children with the component are destroyed: the sleeping button is spared,
        // and so is the heading, which has none.
        GameUtils.DestroyChildrenWithComponent<Button>(list);
        scene.Step();

        Assert.Equal((0, true, false, false), (clicks, row.IsDestroyed, sleeping.IsDestroyed, heading.IsDestroyed));
    }
}
