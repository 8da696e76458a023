using System.Diagnostics.CodeAnalysis;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat.Tools;

// What leads out of the page, and what it can make the game forget.
public sealed partial class SettingController
{
    private const int DebugTaps = 5;

    // With the second a player fetches the backup that he has made before.
    private static readonly string[] KeptWithoutData = [Device.IdKey, PlayerStorage.BackupIdKey];

    // Made when they are first asked for.
    private SceneObject? calibration, placement;

    private int debugTaps;

    /// <summary>Who taps the title often enough is a tester.</summary>
    public void OnClickEnableDebugMode()
    {
        if (GameConfig.DEBUG_MODE_ENABLE < 1 || ++debugTaps < DebugTaps)
            return;
        ToastManager.Instance.showToast(TextTranslator.Translate("Debug mode enabled!"));
        DebugConsole.TurnOn();
        Scenes.Open(SceneNames.Home);
    }

    /// <summary>Back to the play that rests below.</summary>
    public void Close()
    {
        SetActive(false);
        GameController.THIS?.TakeSettings();
    }

    public void OnCalibrate() => Open(ref calibration, "Tools/Calibration");

    public void OnShowCustomTapAreaPositionScreen()
    {
        Open(ref placement, "Tools/TapLine");
        placement.Find<AdjustTapAreaPositionController>()!.settingController = this;
    }

    /// <summary>The player has put the line there.</summary>
    public void OnUpdateCustomTapAreaPosition(float height)
    {
        CustomTapAreaPosition = height;
        TapAreaPositionSetting = CustomTapArea;
        ShowWords();
    }

    /// <summary>Whatever can be downloaded again.</summary>
    public void OClearCachedDataButtonClicked()
    {
        LevelController.ins.ClearAllCachedSongAssets();
        SelectedCharacterResource.Instance.DeleteAllDownloadedAssetFiles();
        SelectedHealthBarResource.Instance.DeleteAllDownloadedAssetFiles();
        SelectedNoteResource.Instance.DeleteAllDownloadedAssetFiles();
        SelectedComboTextResource.Instance.DeleteAllDownloadedAssetFiles();
        SelectedTouchEffectResource.Instance.DeleteAllDownloadedAssetFiles();
        SelectedCountDownStartGameResource.Instance.DeleteAllDownloadedAssetFiles();

        var stores = DataStores.Instance;
        stores.ProfileStore.SetCachedSongDataTime(DateTime.MinValue);
        stores.ProfileStore.SetCachedSongDataAdsTime(DateTime.MinValue);
        if (DataFiles.PathOf(ImageDownloader.BannerFolder) is { } banners)
            stores.FileStore.DeleteDirectory(banners);
        ToastManager.Instance.showToast(TextTranslator.Translate("Successfully"), mark: ToastMark.Success);
    }

    public void OnClearData()
    {
        var popup = CommonPopup.ins;
        popup.Show(
            TextTranslator.Translate("Clear data"), TextTranslator.Translate("Songs, coins, scores and settings on this computer will be gone. A backup brings back all but the settings."),
            TextTranslator.Translate("Cancel"), popup.Hide, TextTranslator.Translate("Clear data"), () =>
            {
                popup.Hide();
                ClearData();
            }, closeWhenTouchOut: true);
    }

    /// <summary>Begins again with the first screen, and looks for newer songs.</summary>
    public void OnRestartApp()
    {
        if (SongDataLoaderController.ins is { } loader)
        {
            loader.isStartDownloadSongData = loader.isDownloadedSongData = false;
            loader.isStartDownloadSongDataAds = loader.isDownloadedSongDataAds = false;
        }

        Scenes.Open(SceneNames.Home);
    }

    private void Open([NotNull] ref SceneObject? screen, string template)
    {
        screen ??= Resources.Load<SceneObject>(template)!.Clone(Object);
        screen.SetActive(true);
    }

    /// <summary>Everything is as after the first start.</summary>
    private void ClearData()
    {
        foreach (string key in Preferences.Keys.Except(KeptWithoutData).ToList())
            Preferences.Delete(key);
        Preferences.Save();

        PlayerProgressStore.BeginRun();
        ApplySetting();
        TextTranslator.RefreshAll();
        LevelController.ins.BeginAnew();
        OnRestartApp();
    }
}
