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

    /// <summary>Always opens the web page, since the banner is about this game but another version.</summary>
    public override void OnClick()
    {
        if (Current is not { } banner)
            return;
        Report(banner);
        Application.OpenLink(banner.GameUrl);
    }

    protected override void Show(CloudAdsBanner banner)
    {
        if (banner is not ForceUpdateBanner { IsApplicable: true } update)
            return;
        base.Show(banner);
        backupDataId.Set(update.backupId);
    }
}
