namespace LanternBeat.Characters;

/// <summary>Something that can be loaded from a bundle on the content server.</summary>
public interface ICloudAssetObject
{
    string Id { get; }

    string CloudAssetUrl { get; set; }

    List<CloudAssetItem> CloudAssetItems { get; set; }
}

/// <summary>File that belongs to such an object. Authors use it; the game doesn't read it.</summary>
public sealed class CloudAssetItem
{
    public const string Main_AssetFile = "Main_AssetFile";
    public const string MainMeta_AssetFile = "MainMeta_AssetFile";

    public string propertyName = "";
    public string downloadUrl = "";
    public string assetFilePath = "";
}
