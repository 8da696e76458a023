using System.Collections;
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Characters;

/// <summary>The record of a character made of animated pictures. Its members are those of its file, in their order.</summary>
public sealed class CharacterGifData
{
    private static readonly JsonSerializerOptions Format = new() { IncludeFields = true, WriteIndented = true, AllowTrailingCommas = true };

    /// <summary>Also the name of its file.</summary>
    public string id = "";

    public List<GifAnimation> animations = [];

    /// <summary>x and y, as are the other places. A list of another length counts as none.</summary>
    public float[] footPosition = [];

    /// <summary>One, two or three icons side by side: usual, losing, winning.</summary>
    public string health_icon_url = "";

    public string health_icon_die_url = "";
    public bool is_player;

    /// <summary>Red, green and blue up to 255, as in the next.</summary>
    public int[] healthbar_colors = [];

    public int[] miss_colors = [];
    public float[] camera_position = [];
    public float sing_duration;
    public float scale;
    public float speed = 1;
    public int danceEveryNumBeats = 2;

    private DateTime written;

    [JsonIgnore]
    public Vector2 FootPosition => footPosition is [var x, var y] ? new(x, y) : default;

    /// <summary>Throws a <see cref="JsonException"/> if the text is none.</summary>
    public static CharacterGifData FromJson(string text)
    {
        var data = JsonSerializer.Deserialize<CharacterGifData>(text, Format) ?? throw new JsonException("is empty");

        // What a file leaves out or sets to null counts as empty.
        (data.id, data.health_icon_url, data.health_icon_die_url) = (data.id ?? "", data.health_icon_url ?? "", data.health_icon_die_url ?? "");
        (data.animations, data.footPosition, data.camera_position) = (data.animations ?? [], data.footPosition ?? [], data.camera_position ?? []);
        (data.healthbar_colors, data.miss_colors) = (data.healthbar_colors ?? [], data.miss_colors ?? []);
        data.animations.RemoveAll(static a => a is null or { name: null } or { url: null });
        return data;
    }

    public string ToJson() => JsonSerializer.Serialize(this, Format);

    /// <summary>Null if there is no such character, or its file can't be read.</summary>
    public static CharacterGifData? LoadById(string id)
    {
        if (FileOf(id) is not { } path || !File.Exists(path))
        {
            DebugLogger.LogWarning("CharacterGifData not found at " + id);
            return null;
        }

        try
        {
            var data = FromJson(File.ReadAllText(path));
            (data.id, data.written) = (id, File.GetLastWriteTimeUtc(path));
            return data;
        }
        catch (Exception wrong) when (wrong is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} can't be read: {wrong.Message}");
            return null;
        }
    }

    /// <summary>False if its id is no name for a file, or the file can't be written.</summary>
    public bool Save() => FileOf(id) is { } path && DataStores.Instance.FileStore.WriteText(path, ToJson()).Length > 0;

    public bool IsDownloaded() => animations.TrueForAll(static a => GifFilms.IsHere(a.url));

    /// <summary>A routine that fetches its films and passes on the progress. Ask <see cref="IsDownloaded"/> what came of it.</summary>
    public IEnumerator Download() => GifFilms.Together(
        [.. animations.DistinctBy(static a => a.url).Where(static a => !GifFilms.IsHere(a.url)).Select(static a => GifFilms.Load(a.name, a.url, static _ => { }))],
        TimeSpan.MaxValue);

    public void DeleteDownloadedFiles() => animations.ForEach(static a => GifFilms.DeleteDownloaded(a.url));

    /// <summary>Its file has been written again since it was read.</summary>
    internal bool IsOutdated() => written != default && FileOf(id) is { } path && File.GetLastWriteTimeUtc(path) != written;

    /// <summary>Ids are typed by players, so only plain names are taken.</summary>
    private static string? FileOf(string id) => id.Length == 0 || id.AsSpan().ContainsAny('/', '\\') ? null : DataFiles.PathOf($"{GifFilms.OwnFolder}/{id}.json");
}

/// <summary>One animation of such a character.</summary>
public sealed class GifAnimation : ICloudAssetObject
{
    /// <summary>"Idle", or "Sing", "SingLongStart", "SingLongEnd" or "MissNote" and a direction, or any other.</summary>
    public string name = "";

    /// <summary>
    /// The path of a packed film, the name of a file in the player's folder <c>characters/gif</c>, or an address.
    /// Without it there is nothing to show.
    /// </summary>
    public string url = "";

    /// <summary>Written for other programs, always empty, as are the sprites.</summary>
    public List<byte> bytes = [];

    public float speed = 1;
    public float scale = 1;

    /// <summary>Units.</summary>
    public float xOffset, yOffset;

    public List<string> sprites = [];

    [JsonIgnore]
    public string Id => name;

    [JsonIgnore]
    public string CloudAssetUrl
    {
        get => url;
        set => url = value;
    }

    [JsonIgnore]
    public List<CloudAssetItem> CloudAssetItems
    {
        get => [];
        set { }
    }
}
