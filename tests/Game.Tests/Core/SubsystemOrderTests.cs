using System.Text.RegularExpressions;
using Xunit;

namespace LanternBeat.Core;

/// <summary>The subsystems of the game have an order, so that each can be understood without those after it.</summary>
public class SubsystemOrderTests
{
    private static readonly string[] Subsystems =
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
    public void SubsystemsUseOnlyThoseBeforeThem()
    {
        var uses =
            from place in Enumerable.Range(0, Subsystems.Length - 1)
            let later = string.Join('|', Subsystems[(place + 1)..])
            from file in Directory.GetFiles(Path.Combine(Assets.Folder, "../src/Game", Subsystems[place]), "*.cs", SearchOption.AllDirectories)
            from Match use in Regex.Matches(File.ReadAllText(file), $@"(?:LanternBeat\.|(?<![.\w]))({later})(?:;|\.[A-Z])")
            select $"{Subsystems[place]} > {use.Groups[1]}";

        Assert.Equal(Exceptions.Order(), uses.Distinct().Order());
    }
}
