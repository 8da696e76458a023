using System.Text.RegularExpressions;
using Xunit;

namespace LanternBeat.Core;

/// <summary>Which folders of the game may use which.</summary>
public class RoomTests
{
    [Fact]
    public void CoreUsesNoOtherRoomOfTheGame() => Assert.Empty(Find("Core", @"using LanternBeat.*"));

    /// <summary>They ask <c>PlaySetup.Current</c> what is played, and <c>SongCatalogue.Current</c> for songs.</summary>
    [Theory]
    [InlineData("Ads")]
    [InlineData("Characters")]
    [InlineData("Chart")]
    [InlineData("Content")]
    [InlineData("Ui")]
    public void RoomsBelowTheMenusDontUseThem(string room) => Assert.Empty(Find(room, @"using LanternBeat\.(Menus|Modes).*|\b(Menus|Modes)\.[A-Z]\w*"));

    private static IEnumerable<string> Find(string room, string use) =>
        from file in Directory.GetFiles(Path.Combine(Assets.Folder, "../src/Game", room), "*.cs", SearchOption.AllDirectories)
        from Match found in Regex.Matches(File.ReadAllText(file), use)
        select $"{Path.GetFileName(file)}: {found.Value.Trim()}";
}
