using System.Collections;
using System.Text.Json.Serialization;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Characters;

/// <summary>Character that players can choose, and where its template for the stage is loaded from.</summary>
public class CharacterResource : ICloudAssetObject
{
    /// <summary>Name shown to players.</summary>
    public string name = "";

    /// <summary>Short description for selection screens.</summary>
    public string description = "";

    public string id = "";

    /// <summary>Fallback for <see cref="iconSprite"/>.</summary>
    public Sprite? iconRenderer;

    public Picture? iconSprite;

    /// <summary>Path of a bundle that is packed with the game.</summary>
    public string assetBundleFilePath = "";

    /// <summary>Address of a bundle on the content server.</summary>
    public string cloudAssetUrl = "";

    /// <summary>Record of a character made of animated pictures. For all others its id is empty.</summary>
    public CharacterGifData gifCharacterData = new();

    /// <summary>Folder of the character's template among the assets.</summary>
    public string prefabFolder = "chars";

    public BaseSkill[] skills = [];

    /// <summary>Whether players can unlock the character by watching ads, or get it as a reward.</summary>
    public bool canUnlockByAds = true;

    /// <summary>Id of the event during which the character is offered. Empty if it is always offered.</summary>
    public string avaiableInEventId = "";

    public List<CloudAssetItem> cloudAssetItems = [];

    [JsonIgnore]
    public virtual string Id => id;

    /// <summary>Whether the player wants to hear the character's own voice.</summary>
    [JsonIgnore]
    public bool IsVoiceEnabled
    {
        get => Preferences.GetInt(VoiceKey, 1) > 0;
        set => Preferences.SetInt(VoiceKey, value ? 1 : 0);
    }

    [JsonIgnore]
    public IReadOnlyList<BaseSkill> Skills => GameConfig.ENABLE_CHARACTER_SKILL < 1 ? [] : skills;

    [JsonIgnore]
    public Picture? Icon => iconSprite ?? iconRenderer?.picture;

    [JsonIgnore]
    public Picture? IconSprite
    {
        get => iconSprite;
        set => iconSprite = value;
    }

    /// <summary>Whether the event of the character is running. Always true without an event.</summary>
    [JsonIgnore]
    public bool IsAvaiable => avaiableInEventId.Length == 0 || SongCatalogue.Current.RunningEvents.Exists(e => e.eventId == avaiableInEventId);

    [JsonIgnore]
    public bool IsGifCharacter => gifCharacterData.id.Length > 0;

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

    /// <summary>Whether the character can be used without a download.</summary>
    [JsonIgnore]
    public virtual bool IsDownloaded =>
        IsGifCharacter ? gifCharacterData.IsDownloaded()
        : cloudAssetUrl.Length > 0 ? CloudLoader().IsCached()
        : Resources.Has(TemplatePath);

    /// <summary>Where its template is loaded from. A newer collection may have another source for the same id.</summary>
    internal string Source => cloudAssetUrl + TemplatePath;

    private string VoiceKey => "CharacterVoice" + Id;

    private string TemplatePath => $"{prefabFolder}/{Id}";

    public static CharacterResource FromGifData(CharacterGifData data) => new() { id = data.id, gifCharacterData = data };

    public void DeleteDownloadedFiles()
    {
        if (IsGifCharacter)
            gifCharacterData.DeleteDownloadedFiles();
        else
            CloudAssetLoader.DeleteDownloaded(this);
    }

    /// <summary>Loads the template of the stage character. A routine; stop at its first <see cref="ResourceLoadResult"/>.</summary>
    /// <param name="owner">Component that runs loaders which report by callbacks.</param>
    public virtual IEnumerator Load(Component owner)
    {
        Log.Info($"is gif character : {IsGifCharacter} id: {gifCharacterData.id}");
        return IsGifCharacter ? LoadGif() : LoadTemplate<Character>(owner);
    }

    /// <summary>Loads the template from the content server if it has an address there, else from the packed files.</summary>
    protected IEnumerator LoadTemplate<T>(Component owner) where T : class
    {
        if (cloudAssetUrl.Length > 0)
            return CloudLoader().Load<T>();
        var batch = ResourceLoadBatch.Create(owner);
        if (PlayerProgressStore.IsDebugMode)
            batch.Add(StreamingAssetLoader.Create(assetBundleFilePath, Id));
        return batch.Add(new AssetPackLoader(assetBundleFilePath, Id)).Add(new ResourcesSourceLoader(TemplatePath)).Load<T>();
    }

    private UrlBundleLoader CloudLoader() =>
        new(ContentAddress.Find(cloudAssetUrl), Id, ignoreCacheExpired: false, loadFromServer: true, GameConfig.NUM_HOUR_EXPIRE_DOWNLOAD_DATA);

    private IEnumerator LoadGif()
    {
        var loading = Resources.LoadAsync<SceneObject>(CharacterGif.Template);
        yield return loading;
        if (loading.Result is not { } template)
            yield break;
        DebugLogger.Log("Load gif character: " + Id);

        // Works on a copy, because each of these characters needs its own record.
        var character = template.Clone().Need<CharacterGif>();
        character.Take(gifCharacterData);
        yield return new ResourceLoadResult(character);
    }
}

/// <summary>Stands for "no character".</summary>
public sealed class EmptyCharacterResource : CharacterResource
{
    public static EmptyCharacterResource Default => new();

    public override bool IsDownloaded => true;   // nothing to download

    public override IEnumerator Load(Component owner)
    {
        yield return new ResourceLoadEmpty();
    }
}
