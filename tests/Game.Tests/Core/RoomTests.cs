using System.Text.RegularExpressions;
using Xunit;

namespace LanternBeat.Core;

/// <summary>The subsystems of the game have an order, so that each can be understood without those after it.</summary>
public class RoomTests
{
    private static readonly string[] Rooms =
        ["Core", "Chart", "Ui", "Ads", "Content", "Characters", "Online", "Gameplay", "Menus", "Progression", "Modes", "Tools"];

    private static readonly string[] Exceptions =
    [
        "Ui > Ads",   // SceneController offers ads between two menus
        "Content > Online", "Characters > Online",   // ApplicationClient downloads
        "Content > Gameplay", "Characters > Gameplay",   // what is played, the song's clock and chart, and skills
        "Online > Menus",   // the ways to mode select, and LevelController after a backup
        "Online > Tools",   // the popup for the player's name
        "Gameplay > Menus",   // LevelController and PlayGate
        "Gameplay > Progression",   // the result, and the challenge that is played for
        "Menus > Progression",   // coins, unlocked modes, and what opens by itself
        "Menus > Modes",   // PlayGate lets two players choose their parts
    ];

    [Fact]
    public void RoomsUseOnlyThoseBeforeThem()
    {
        var uses =
            from place in Enumerable.Range(0, Rooms.Length - 1)
            let later = string.Join('|', Rooms[(place + 1)..])
            from file in Directory.GetFiles(Path.Combine(Assets.Folder, "../src/Game", Rooms[place]), "*.cs", SearchOption.AllDirectories)
            from Match use in Regex.Matches(File.ReadAllText(file), $@"(?:LanternBeat\.|(?<![.\w]))({later})(?:;|\.[A-Z])")
            select $"{Rooms[place]} > {use.Groups[1]}";

        Assert.Equal(Exceptions.Order(), uses.Distinct().Order());
    }
}
