/*
 * Checks that remote values hide and show parts of the real screens. A test stores a value in
 * Preferences under the switch's key, calls Apply on RemoteConfig, and then looks at what is still
 * active. One test covers the fallback to a setting in GameConfig when no value is stored.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;
using Xunit;

namespace LanternBeat.Ui;

public sealed class RemoteSwitchTests : FreshStores
{
    [Theory]
    [InlineData("SLANGUAGEE", "Tools/SettingsPage", "Language")]
    [InlineData("SLANGUAGEE", "Tools/SettingsPage", "Language and server")]
    [InlineData("ALACENTYE", "Tools/SettingsPage", "Note delay")]
    [InlineData("CTAPAREAPE", "Tools/SettingsPage", "Place")]
    [InlineData("MNHFEE", "Tools/SettingsPage", "Multi-note hits")]
    [InlineData("CHEALTHBARE", "Menus/Screens/character", "Health")]
    [InlineData("CTOUCHEFFE", "Menus/Screens/character", "Touch")]
    [InlineData("CCOMBOTE", "Menus/Screens/character", "Combo")]
    [InlineData("COUNTDOWNSGE", "Menus/Screens/character", "Start")]
    [InlineData("CUSTOMMOS", "Menus/Screens/character", "Stage")]
    [InlineData("PPRANKINGE", "Menus/Screens/ranking", "PP")]
    [InlineData("ISCLLAPI", "Scenes/ModeSelect5", "Ranking")]
    public void WhatIsOffIsNotOffered(string key, string template, string words)
    {
        var scene = new TestScene(Assets.Folder);
        var remote = scene.Add<RemoteConfig>();
        scene.Add<LevelController>();
        var screen = scene.Add(template);
        scene.Step();
        // Makes sure that the words are there before the switch is touched; otherwise a misspelt
        // text would pass the check for absence below.
        Assert.True(IsOffered());

        Preferences.SetString(key, "0");
        remote.Apply();
        Assert.False(IsOffered());

        bool IsOffered()
        {
            var texts = new List<Text>();
            // Texts below a hidden object are left out, so it doesn't matter which ancestor the
            // switch turns off.
            screen.GetAllBelow(texts, alsoInactive: false);
            return texts.Exists(text => text.content == words);
        }
    }

    [Fact]
    public void WithoutARemoteValueTheNamedSettingDecides()
    {
        var scene = new TestScene(Assets.Folder);
        var remote = scene.Add<RemoteConfig>();
        // The fallback is given as the name of a GameConfig member, and this test relies on that
        // setting being off.
        var stall = scene.Add<ObjectEnableController>(static o => (o.name, o.defaultVariableName) = (FeatureToggle.FOOD_MODE, nameof(GameConfig.DOWNLOAD_WEEK_ENABLE)));
        scene.Step();
        Assert.False(stall.Object.IsActive);

        Preferences.SetString("FOOD_MODE", "1");
        // A stored "1" wins over the setting, which is still off.
        remote.Apply();
        Assert.True(stall.Object.IsActive);
    }
}
