using System.Web;
using Engine;
using LanternBeat.Core;
using LanternBeat.Online;

namespace LanternBeat.Menus;

/// <summary>A house banner. Its class decides where it is shown.</summary>
public abstract class CloudAdsBanner
{
    public string Id { get; set; } = "";

    public string AdsId { get; set; } = "";

    public string Content { get; set; } = "";

    public string Description { get; set; } = "";

    public string GameUrl { get; set; } = "";

    public string BackgroundUrl { get; set; } = "";

    public string IconUrl { get; set; } = "";

    /// <summary>Where the banner leads inside the game: a screen of mode select, and what to look for there.</summary>
    public string screenType { get; set; } = "";

    public string screenId { get; set; } = "";

    public bool IsNotClicked => !DataStores.Instance.BannerCounterStore.IsBannerClicked(Id);

    /// <summary>Id of the game in a link to a store page, or empty.</summary>
    public string TargetPackageId => Uri.TryCreate(GameUrl, UriKind.Absolute, out var page) ? HttpUtility.ParseQueryString(page.Query)["id"] ?? "" : "";

    public bool IsTargetThisApp => TargetPackageId == Application.PackageId;

    /// <summary>Whether a click opens the link. Otherwise the banner leads to something inside the game.</summary>
    public virtual bool OpensLink => !IsTargetThisApp;

    public virtual void OnClick() => DataStores.Instance.BannerCounterStore.MarkBannerClicked(Id);
}

/// <summary>Shown above the title of the first screen.</summary>
public sealed class HomeBanner : CloudAdsBanner;

/// <summary>Shown on a sheet over the first screen.</summary>
public sealed class FullscreenBanner : CloudAdsBanner;

/// <summary>Shown below the links to the makers of the game.</summary>
public sealed class SupportBanner : CloudAdsBanner;

/// <summary>Shown on the event card of mode select.</summary>
public sealed class LocalAdsBanner : CloudAdsBanner
{
    public override bool OpensLink => screenId.Length == 0 && Application.IsLink(GameUrl);
}

/// <summary>Comes from the configuration, and can only open a link. This may be the page of this game, for example if a newer version has another week.</summary>
public sealed class ConfiguredBanner : CloudAdsBanner
{
    public override bool OpensLink => true;
}

/// <summary>A banner of a kind that this version doesn't know.</summary>
public sealed class EmptyBanner : CloudAdsBanner;

/// <summary>Asks players to get a newer version before they go on.</summary>
public sealed class ForceUpdateBanner : CloudAdsBanner
{
    public string gameVersion { get; set; } = "";

    public string packageId { get; set; } = "";

    /// <summary>Id under which players can restore their progress.</summary>
    public string backupId { get; } = DataStores.Instance.ProfileStore.GetBackupDataId();

    /// <summary>Whether the banner means this game, offers a newer version and has a link to it. Otherwise nobody would get past it.</summary>
    public bool IsApplicable =>
        packageId == Application.PackageId && Application.IsLink(GameUrl) && Read(Application.Version) is { } own && Read(gameVersion) is { } offered && own < offered;

    /// <summary>True, since the banner is about this game but another version.</summary>
    public override bool OpensLink => true;

    /// <summary>Sends a backup of the progress to the server. The player can also go on with this version.</summary>
    public override void OnClick()
    {
        ApplicationClient.Instance.BackupClient.Backup(backupId, staysHere: true);
        ApplicationClient.Instance.AdsBannerClient.ReportClick(new() { bannerId = Id });
    }

    /// <summary>Reads a version number. Missing parts are 0. Returns null if the text is no version.</summary>
    private static Version? Read(string text) =>
        Version.TryParse(text.Split('-', '+')[0], out var v) ? new(v.Major, v.Minor, Math.Max(v.Build, 0), Math.Max(v.Revision, 0)) : null;
}
