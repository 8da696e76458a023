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
        Routine? request = null;
        AlphaLoading.Instance.StartLoading(giveUp: GiveUp);   // otherwise players could spend coins that are about to be moved
        request = ApplicationClient.Instance.BackupClient.Backup(DataStores.Instance.ProfileStore.GetBackupDataId(), _ => End(isDone: true), () => End(isDone: false));

        void GiveUp()
        {
            request?.Stop();
            End(isDone: false);
        }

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
