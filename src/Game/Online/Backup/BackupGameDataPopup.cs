using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Online;

/// <summary>Shows the id of the player's backup, and makes the backup.</summary>
public sealed class BackupGameDataPopup : Component
{
    public Text backupDataId;

    public void Show()
    {
        backupDataId.Set(DataStores.Instance.ProfileStore.GetBackupDataId());
        SetActive(true);
    }

    public void OnCopyIdButtonClicked()
    {
        Clipboard.Text = backupDataId.content;
        ToastManager.Instance.showToast(TextTranslator.Translate("Copied to clipboard!"), mark: ToastMark.Success);
    }

    /// <param name="button">Disabled until the server has answered.</param>
    public void OnBackupDataButtonClicked(Button button)
    {
        button.Enabled = false;
        string id = DataStores.Instance.ProfileStore.GetBackupDataId();
        AlphaLoading.Instance.StartLoading(   // without the cover, players could spend coins that are about to be moved
            () => ApplicationClient.Instance.BackupClient.Backup(id, _ => End(isDone: true), Fail), Fail);

        void Fail() => End(isDone: false);

        void End(bool isDone)
        {
            button.Enabled = true;
            AlphaLoading.Instance.EndLoading();
            if (!isDone)
            {
                ToastManager.Instance.showToast(TextTranslator.Translate("Failed"), mark: ToastMark.Error);
                return;
            }

            ToastManager.Instance.showToast(TextTranslator.Translate("Successfully"), mark: ToastMark.Success);
            Scenes.Load(Scenes.ActiveName);   // so that it shows that the progress has been moved
        }
    }
}
