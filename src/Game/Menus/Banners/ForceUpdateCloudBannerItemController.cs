using Engine;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>Asks for a newer version, and shows the id under which the progress can be restored.</summary>
public sealed class ForceUpdateCloudBannerItemController : CloudAdsBannerItemController
{
    public Text backupDataId;

    public void OnCopyBackupDataButtonClicked()
    {
        Clipboard.Text = backupDataId.content;
        ToastManager.Instance.showToast(TextTranslator.Translate("Copied to clipboard!"), mark: ToastMark.Success);
    }

    protected override void Show(CloudAdsBanner banner)
    {
        if (banner is not ForceUpdateBanner { IsApplicable: true } update)
            return;
        base.Show(banner);
        backupDataId.Set(update.backupId);
    }
}
