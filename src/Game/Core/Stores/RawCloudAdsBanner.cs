/*
 * Carries the data of one banner without logic. Texts start empty and the array has no entries, so
 * fields left unset aren't null.
 */
namespace LanternBeat.Core;

/// <summary>A banner as the backend sends it.</summary>
public sealed class RawCloudAdsBanner
{
    public string id = "";
    public string adsId = "";
    public string text = "";
    public string url = "";
    public string bgUrl = "";
    public string imageUrl = "";
    public string[] gamePackageIds = [];
    public string gameVersion = "";
    public string screenId = "";
    public string screenName = "";
    public int screenType;
    public string description = "";
}
