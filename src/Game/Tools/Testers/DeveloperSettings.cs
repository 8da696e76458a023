/*
 * Edits saved switches for remote configuration and the saved address of the song catalogue.
 * OnEnable copies the saved values into the controls; each toggle method reverses its own saved
 * value and then has RemoteConfig apply the change at once.
 */
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Tools;

/// <summary>Lets testers choose what the game takes from its servers. Shown only in debug mode.</summary>
public sealed class DeveloperSettings : Component
{
    public Toggle remoteConfig, characterCloudUrl, loadSongData;
    public InputField songDataUrl;

    public void ToogleEnableRemoteConfig()
    {
        // Reverses the saved value without reading the toggle, so it must run exactly once for
        // each change of the control. An extra call would leave the two in disagreement until
        // OnEnable shows the saved value again.
        PlayerProgressStore.SetEnableRemoteConfig(!PlayerProgressStore.IsEnableRemoteConfig());
        RemoteConfig.ins?.Apply();
    }

    public void ToggleEnableRemoteConfig_CHARACTER_CLOUD_URL()
    {
        PlayerProgressStore.SetEnableRemoteConfigCharacterCloudUrl(!PlayerProgressStore.IsEnableRemoteConfigCharacterCloudUrl());
        RemoteConfig.ins?.Apply();
    }

    public void ToggleEnableRemoteConfig_ENABLE_TO_LOAD_SONG_DATA()
    {
        PlayerProgressStore.SetEnableRemoteConfigLoadSongData(!PlayerProgressStore.IsEnableRemoteConfigLoadSongData());
        RemoteConfig.ins?.Apply();
    }

    /// <summary>Sets the address of the catalogue. It is used after a restart from the settings.</summary>
    public void OnSongDataUrlChanged(string url)
    {
        // An unchanged address ends here, without a save or a toast.
        if (url == PlayerProgressStore.GetDebugSongDataUrl())
            return;
        // An empty text is accepted and clears the saved address. Any other must be recognised by
        // ContentAddress.FindForeign, or the old address stays.
        bool isUsable = url.Length == 0 || ContentAddress.FindForeign(url).Length > 0;
        if (isUsable)
            PlayerProgressStore.SetDebugSongDataUrl(url);
        ToastManager.Instance.showToast(
            isUsable ? TextTranslator.Translate("Successfully") : TextTranslator.Translate("Failed"), mark: isUsable ? ToastMark.Success : ToastMark.Error);
    }

    /// <summary>
    /// Debug mode is read once here, so turning it on later doesn't by itself show this object.
    /// </summary>
    protected override void OnCreate() => SetActive(PlayerProgressStore.IsDebugMode);

    protected override void OnEnable()
    {
        remoteConfig.Show(PlayerProgressStore.IsEnableRemoteConfig());
        characterCloudUrl.Show(PlayerProgressStore.IsEnableRemoteConfigCharacterCloudUrl());
        loadSongData.Show(PlayerProgressStore.IsEnableRemoteConfigLoadSongData());
        songDataUrl.Content = PlayerProgressStore.GetDebugSongDataUrl();
    }
}
