using System.Diagnostics.CodeAnalysis;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat.Tools;

// Buttons that lead to other screens, and those that delete data.
public sealed partial class SettingController
{
    private const int DebugTaps = 5;

    // The second one lets players restore a backup that they made before.
    private static readonly string[] KeptWithoutData = [Device.IdKey, PlayerStorage.BackupIdKey];

    // Created when they are first opened.
    private SceneObject? calibration, placement;

    private int debugTaps;

    /// <summary>Switches on debug mode when the title has been touched often enough.</summary>
    public void OnClickEnableDebugMode()
    {
        if (GameConfig.DEBUG_MODE_ENABLE < 1 || ++debugTaps < DebugTaps)
            return;
        ToastManager.Instance.showToast(TextTranslator.Translate("Debug mode enabled!"));
        DebugConsole.TurnOn();
        Scenes.Open(SceneNames.Home);
    }

    /// <summary>Returns to the paused play, which takes over the new settings.</summary>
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

    /// <summary>Called when the player has moved the tap line.</summary>
    public void OnUpdateCustomTapAreaPosition(float height)
    {
        CustomTapAreaPosition = height;
        TapAreaPositionSetting = CustomTapArea;
        ShowWords();
    }

    /// <summary>Deletes everything that can be downloaded again.</summary>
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

    /// <summary>Goes back to the first screen and checks for new songs.</summary>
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

    /// <summary>Deletes all data, so that the game is as it was at its first start.</summary>
    private void ClearData()
    {
        foreach (string key in Preferences.Keys.Except(KeptWithoutData).ToList())
            Preferences.Delete(key);
        Preferences.Save();

        PlayerProgressStore.BeginRun();
        ApplySetting();
        TextTranslator.RefreshAll();
        LevelController.ins.BeginAnew();
        AudioManager2.Instance.StopBGM();   // the intro moves with the beginning of the tune
        OnRestartApp();
    }
}
