using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Online;

/// <summary>Restores the backup whose id the player enters.</summary>
public sealed class RestoreGameDataPopup : Component
{
    public InputField backupDataId;
    public Button restoreButton;

    /// <summary>Suggests the backup id of this computer, which is kept even if all other data was cleared.</summary>
    public void Show()
    {
        if (backupDataId.Content.Length == 0)
            backupDataId.Content = Preferences.GetString(PlayerStorage.BackupIdKey);
        SetActive(true);
    }

    public void OnRestoreDataButtonClicked()
    {
        restoreButton.Enabled = false;
        string id = backupDataId.Content.Trim();
        AlphaLoading.Instance.StartLoading(() => ApplicationClient.Instance.BackupClient.Restore(id, () => End(isDone: true), Fail), Fail);

        void Fail() => End(isDone: false);
    }

    protected override void OnStart()
    {
        backupDataId.onChange.Add(_ => Look());
        Look();
    }

    private void Look() => restoreButton.Enabled = !string.IsNullOrWhiteSpace(backupDataId.Content);

    private void End(bool isDone)
    {
        restoreButton.Enabled = true;
        AlphaLoading.Instance.EndLoading();
        if (!isDone)
        {
            ToastManager.Instance.showToast(TextTranslator.Translate("Failed to restore data! Your backup data id may be expired."), mark: ToastMark.Error);
            return;
        }

        ToastManager.Instance.showToast(TextTranslator.Translate("Restore data successfully!"), mark: ToastMark.Success);
        Scenes.Load(Scenes.ActiveName);   // so that it shows the restored progress
    }
}
