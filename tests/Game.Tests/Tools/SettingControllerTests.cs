using System.Globalization;
using Engine;
using LanternBeat.Core;
using Xunit;

namespace LanternBeat.Tools;

public sealed class SettingControllerTests : FreshStores
{
    [Theory]
    [InlineData("vi-VN", "vi")]
    [InlineData("zh-TW", "zh-CN")]
    [InlineData("sv-SE", "en")]
    public void TheFirstLanguageIsThatOfTheSystem(string system, string expected)
    {
        var before = CultureInfo.CurrentUICulture;
        CultureInfo.CurrentUICulture = new(system);
        SettingController.SettingDefaultLanguage();
        CultureInfo.CurrentUICulture = new("fr-FR");
        SettingController.SettingDefaultLanguage();
        CultureInfo.CurrentUICulture = before;

        Assert.Equal(expected, SettingController.CurrentLanguageCode);
    }

    [Theory]
    [InlineData(0, -4.5f)]
    [InlineData(1, -2.9f)]
    [InlineData(2, -2f)]
    [InlineData(3, -4.5f)]
    public void TheTapLineIsWhereThePlayerWantsIt(int setting, float expected)
    {
        SettingController.TapAreaPositionSetting = setting;
        Assert.Equal(expected, SettingController.TapAreaPosition);

        SettingController.CustomTapAreaPosition = -1.5f;
        Assert.Equal(setting == 3 ? -1.5f : expected, SettingController.TapAreaPosition);
        GameConfig.CUSTOM_TAP_AREA_POSITION_ENABLE = 0;
        Assert.Equal(expected, SettingController.TapAreaPosition);
    }

    [Fact]
    public void DisplaysNeedTheHud()
    {
        Assert.True(SettingController.IsShowComboStatus);
        SettingController.IsShowHUD = false;
        Assert.False(SettingController.IsShowComboStatus || SettingController.IsShowFPSStatus);
    }

    [Fact]
    public void EachOutputHasItsOwnDelay()
    {
        SettingController.SetTimeNoteDelay(30, "");

        Assert.Equal((30, 400), (SettingController.GetTimeNoteDelay(""), SettingController.GetTimeNoteDelay("bluetooth")));
        Assert.Equal(30, Preferences.GetFloat("timeNoteDelay"));
    }

    [Fact]
    public void TheScreenShowsAndStoresWhatThePlayerSets()
    {
        SettingController.IsShowCombo = false;
        var scene = new TestScene(Assets.Folder);
        scene.Add("Scenes/Settings");
        scene.Run(0.1f);
        var screen = Scenes.Find<SettingController>()!;

        Assert.Equal((false, true, 10, "60"), (screen.combo.IsOn, screen.rating.IsOn, screen.volume.Value, screen.fpsText.Written));
        screen.combo.IsOn = true;
        screen.OnIncreaseVolume();
        screen.OnDecreaseVolume();
        screen.OnMinusTapAreaPosition();
        screen.OnMinusDelayTime();
        screen.OnSelectBluetoothDevice();

        Assert.True(SettingController.IsShowCombo);
        Assert.Equal((9, 2, -10, "400ms"), (
            SettingController.VolumeLevel, SettingController.TapAreaPositionSetting, SettingController.GetTimeNoteDelay(""), screen.delayTimeText.Written));
    }
}
