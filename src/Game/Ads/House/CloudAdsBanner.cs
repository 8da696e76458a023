using System.Web;
using Engine;
using LanternBeat.Core;
using LanternBeat.Online;

namespace LanternBeat.Ads;

/// <summary>A banner of the game's own. What it is for says where it is shown.</summary>
public abstract class CloudAdsBanner
{
    public string Id { get; set; } = "";

    public string AdsId { get; set; } = "";

    public string Content { get; set; } = "";

    public string Description { get; set; } = "";

    public string GameUrl { get; set; } = "";

    public string BackgroundUrl { get; set; } = "";

    public string IconUrl { get; set; } = "";

    /// <summary>Where it leads inside the game: a screen of mode select, and what to look for there.</summary>
    public string screenType { get; set; } = "";

    public string screenId { get; set; } = "";

    public bool IsNotClicked => !DataStores.Instance.BannerCounterStore.IsBannerClicked(Id);

    /// <summary>The game that a page of a store offers, or empty.</summary>
    public string TargetPackageId => Uri.TryCreate(GameUrl, UriKind.Absolute, out var page) ? HttpUtility.ParseQueryString(page.Query)["id"] ?? "" : "";

    public bool IsTargetThisApp => TargetPackageId == Application.PackageId;

    public virtual void OnClick() => DataStores.Instance.BannerCounterStore.MarkBannerClicked(Id);
}

/// <summary>Above the first screen's title.</summary>
public sealed class HomeBanner : CloudAdsBanner;

/// <summary>On a sheet over the first screen.</summary>
public sealed class FullscreenBanner : CloudAdsBanner;

/// <summary>Below the ways to the makers.</summary>
public sealed class SupportBanner : CloudAdsBanner;

/// <summary>On the event card of mode select.</summary>
public sealed class LocalAdsBanner : CloudAdsBanner;

/// <summary>Of a kind that this version doesn't know.</summary>
public sealed class EmptyBanner : CloudAdsBanner;

/// <summary>Asks players to get a newer version before they go on.</summary>
public sealed class ForceUpdateBanner : CloudAdsBanner
{
    public string gameVersion { get; set; } = "";

    public string packageId { get; set; } = "";

    /// <summary>Under which the player finds his progress again.</summary>
    public string backupId { get; } = DataStores.Instance.ProfileStore.GetBackupDataId();

    /// <summary>It means this game, a newer version than this, and says where that is. Else nobody would get past it.</summary>
    public bool IsApplicable =>
        packageId == Application.PackageId && Application.IsLink(GameUrl) && Read(Application.Version) is { } own && Read(gameVersion) is { } offered && own < offered;

    /// <summary>The server gets a copy of the progress; the player may as well stay with this version.</summary>
    public override void OnClick()
    {
        ApplicationClient.Instance.BackupClient.Backup(backupId, staysHere: true);
        ApplicationClient.Instance.AdsBannerClient.ReportClick(new() { bannerId = Id });
    }

    /// <summary>Missing parts are 0; null for what is no version.</summary>
    private static Version? Read(string text) =>
        Version.TryParse(text.Split('-', '+')[0], out var v) ? new(v.Major, v.Minor, Math.Max(v.Build, 0), Math.Max(v.Revision, 0)) : null;
}
