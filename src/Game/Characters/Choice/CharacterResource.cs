using System.Collections;
using System.Text.Json.Serialization;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;

namespace LanternBeat.Characters;

/// <summary>A character that can be chosen, and where the one on the stage comes from.</summary>
public class CharacterResource : ICloudAssetObject
{
    /// <summary>As players read it.</summary>
    public string name = "";

    /// <summary>A line about it, for selection screens.</summary>
    public string description = "";

    public string id = "";

    /// <summary>Has the icon if <see cref="iconSprite"/> is empty.</summary>
    public Sprite? iconRenderer;

    public Picture? iconSprite;

    /// <summary>Of a bundle that is packed with the game.</summary>
    public string assetBundleFilePath = "";

    /// <summary>Of a bundle on the content server.</summary>
    public string cloudAssetUrl = "";

    /// <summary>For characters made of animated pictures; without an id for all others.</summary>
    public CharacterGifData gifCharacterData = new();

    /// <summary>Where its template lies among the packed ones.</summary>
    public string prefabFolder = "chars";

    public BaseSkill[] skills = [];

    /// <summary>It may be unlocked by watching ads, or given as a reward.</summary>
    public bool canUnlockByAds = true;

    /// <summary>Offered only while this event runs.</summary>
    public string avaiableInEventId = "";

    public List<CloudAssetItem> cloudAssetItems = [];

    [JsonIgnore]
    public virtual string Id => id;

    /// <summary>The player wants to hear its own voice.</summary>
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

    /// <summary>The event that it belongs to is on, if it has one.</summary>
    [JsonIgnore]
    public bool IsAvaiable => avaiableInEventId.Length == 0 || LevelController.ins?.eventService.GetActiveEventById(avaiableInEventId) is not null;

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

    /// <summary>It can be used without a download.</summary>
    [JsonIgnore]
    public virtual bool IsDownloaded =>
        IsGifCharacter ? gifCharacterData.IsDownloaded()
        : cloudAssetUrl.Length > 0 ? CloudLoader().IsCached()
        : Resources.Has(TemplatePath);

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

    /// <summary>Gives the template of the stage character. Stop at the first result.</summary>
    /// <param name="owner">Runs what is loaded on the way.</param>
    public virtual IEnumerator Load(Component owner)
    {
        Log.Info($"is gif character : {IsGifCharacter} id: {gifCharacterData.id}");
        return IsGifCharacter ? LoadGif() : LoadTemplate<Character>(owner);
    }

    /// <summary>From the content server, else from what is packed.</summary>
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

        // A copy, so that two characters of this kind don't end up with one record.
        var character = template.Clone().Need<CharacterGif>();
        character.Take(gifCharacterData);
        yield return new ResourceLoadResult(character);
    }
}

/// <summary>Nobody.</summary>
public sealed class EmptyCharacterResource : CharacterResource
{
    public static EmptyCharacterResource Default => new();

    public override bool IsDownloaded => true;   // there is nothing to fetch

    public override IEnumerator Load(Component owner)
    {
        yield return new ResourceLoadEmpty();
    }
}
