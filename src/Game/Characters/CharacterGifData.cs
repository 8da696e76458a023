using System.Collections;
using System.Numerics;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Characters;

/// <summary>File of a character made of animated pictures. The fields have the names and the order of the file.</summary>
public sealed class CharacterGifData
{
    private static readonly JsonSerializerOptions Format = new()
    {
        IncludeFields = true, WriteIndented = true, AllowTrailingCommas = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,   // players read and write the text
    };

    /// <summary>Also the name of its file, without the extension.</summary>
    public string id = "";

    public List<GifAnimation> animations = [];

    /// <summary>Position as x and y, like <see cref="camera_position"/>. A list of another length is ignored.</summary>
    public float[] footPosition = [];

    /// <summary>Address of a picture with one, two or three icons side by side: usual, losing, winning.</summary>
    public string health_icon_url = "";

    public string health_icon_die_url = "";
    public bool is_player;

    /// <summary>Red, green and blue from 0 to 255, like <see cref="miss_colors"/>.</summary>
    public int[] healthbar_colors = [];

    public int[] miss_colors = [];
    public float[] camera_position = [];
    public float sing_duration;
    public float scale;
    public float speed = 1;
    public int danceEveryNumBeats = 2;

    [JsonIgnore]
    public Vector2 FootPosition => footPosition is [var x, var y] ? new(x, y) : default;

    /// <summary>Throws a <see cref="JsonException"/> if the text isn't valid.</summary>
    public static CharacterGifData FromJson(string text)
    {
        var data = JsonSerializer.Deserialize<CharacterGifData>(text, Format) ?? throw new JsonException("is empty");

        // What a file sets to null counts as empty.
        (data.id, data.health_icon_url, data.health_icon_die_url) = (data.id ?? "", data.health_icon_url ?? "", data.health_icon_die_url ?? "");
        (data.animations, data.footPosition, data.camera_position) = (data.animations ?? [], data.footPosition ?? [], data.camera_position ?? []);
        (data.healthbar_colors, data.miss_colors) = (data.healthbar_colors ?? [], data.miss_colors ?? []);
        data.animations.RemoveAll(static a => a is null or { name: null } or { url: null });
        return data;
    }

    public string ToJson() => JsonSerializer.Serialize(this, Format);

    /// <summary>Returns null if there is no such character or its file can't be read.</summary>
    public static CharacterGifData? LoadById(string id)
    {
        string? path = FileOf(id);
        if (!File.Exists(path))
        {
            DebugLogger.LogWarning("CharacterGifData not found at " + (path ?? id));
            return null;
        }

        try
        {
            var data = FromJson(File.ReadAllText(path));
            data.id = id;
            return data;
        }
        catch (Exception wrong) when (wrong is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} can't be read: {wrong.Message}");
            return null;
        }
    }

    /// <summary>Returns false if the id can't be a file name or the file can't be written.</summary>
    public bool Save() => FileOf(id) is { } path && DataStores.Instance.FileStore.WriteText(path, ToJson()).Length > 0;

    public bool IsDownloaded() => animations.TrueForAll(static a => GifFilms.IsHere(a.url));

    /// <summary>Downloads the films that are missing and yields the progress. Afterwards <see cref="IsDownloaded"/> tells whether it worked.</summary>
    public IEnumerator Download() => GifFilms.Together(
        [.. animations.DistinctBy(static a => a.url).Where(static a => !GifFilms.IsHere(a.url)).Select(static a => GifFilms.Load(a.name, a.url, static _ => { }))],
        TimeSpan.MaxValue);

    public void DeleteDownloadedFiles() => animations.ForEach(static a => GifFilms.DeleteDownloaded(a.url));

    /// <summary>Returns when the file of this character was last changed, or a time long ago if there is none.</summary>
    internal static DateTime ChangedAt(string id) => FileOf(id) is { } path ? File.GetLastWriteTimeUtc(path) : default;

    /// <summary>Returns null if the id isn't a plain file name. Players type ids, so they may contain anything.</summary>
    private static string? FileOf(string id) => id.Length == 0 || id.AsSpan().ContainsAny('/', '\\') ? null : DataFiles.PathOf($"{GifFilms.OwnFolder}/{id}.json");
}

/// <summary>One animation of a character made of animated pictures.</summary>
public sealed class GifAnimation : ICloudAssetObject
{
    /// <summary>"Idle"; or "Sing", "SingLongStart", "SingLongEnd" or "MissNote" followed by a direction, such as "Sing0"; or any other name.</summary>
    public string name = "";

    /// <summary>
    /// Path of a film among the assets, name of a file in the player's folder <c>characters/gif</c>, or web address.
    /// An animation without it is left out.
    /// </summary>
    public string url = "";

    /// <summary>Always empty, like <see cref="sprites"/>. Other programs expect them in the file.</summary>
    public List<byte> bytes = [];

    public float speed = 1;
    public float scale = 1;

    /// <summary>Position in units.</summary>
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
