using System.Collections;
using System.Text.Json.Serialization;
using Engine;

namespace LanternBeat.Characters;

/// <summary>A character that can be chosen, and where the one on the stage comes from.</summary>
public class CharacterResource : ICloudAssetObject
{
    /// <summary>As players read it.</summary>
    public string name = "";

    public string id = "";

    /// <summary>Has the icon if <see cref="iconSprite"/> is empty.</summary>
    public Sprite? iconRenderer;

    public Picture? iconSprite;

    /// <summary>Of a bundle that is packed with the game.</summary>
    public string assetBundleFilePath = "";

    /// <summary>Of a bundle on the content server.</summary>
    public string cloudAssetUrl = "";

    /// <summary>Where its template lies among the packed ones.</summary>
    public string prefabFolder = "chars";

    /// <summary>It may be unlocked by watching ads, or given as a reward.</summary>
    public bool canUnlockByAds = true;

    /// <summary>Offered only while this event runs.</summary>
    public string avaiableInEventId = "";

    public List<CloudAssetItem> cloudAssetItems = [];

    [JsonIgnore]
    public virtual string Id => id;

    /// <summary>The player wants to hear its own voice.</summary>
    [JsonIgnore]
    public bool IsVoiceEnabled { get; set; } = true;

    [JsonIgnore]
    public Picture? Icon => iconSprite ?? iconRenderer?.picture;

    [JsonIgnore]
    public Picture? IconSprite
    {
        get => iconSprite;
        set => iconSprite = value;
    }

    [JsonIgnore]
    public bool IsAvaiable => avaiableInEventId.Length == 0;

    [JsonIgnore]
    public bool IsBundled => assetBundleFilePath.Length > 0;

    [JsonIgnore]
    public bool CanUnlockByAds => canUnlockByAds;

    [JsonIgnore]
    public string CloudAssetUrl
    {
        get => cloudAssetUrl;
        set => cloudAssetUrl = value;
    }

    [JsonIgnore]
    public List<CloudAssetItem> CloudAssetItems
    {
        get => cloudAssetItems;
        set => cloudAssetItems = value;
    }

    /// <summary>It can be used without a download.</summary>
    [JsonIgnore]
    public virtual bool IsDownloaded => true;

    public void DeleteDownloadedFiles()
    {
    }

    /// <summary>Gives the template of the stage character. Stop at the first result.</summary>
    /// <param name="owner">Runs what is loaded on the way.</param>
    public virtual IEnumerator Load(Component owner)
    {
        yield break;
    }
}

/// <summary>Nobody.</summary>
public sealed class EmptyCharacterResource : CharacterResource
{
    public static EmptyCharacterResource Default => new();
}
