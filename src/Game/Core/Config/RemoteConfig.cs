using System.Globalization;
using Engine;

namespace LanternBeat.Core;

/// <summary>
/// Writes what a service sends over the settings of <see cref="GameConfig"/>: at the start what it sent last time, then
/// what it sends now. Its answers are remembered in the preferences, each under its key.
/// </summary>
public sealed class RemoteConfig : Component
{
    private const string MultiConfigKey = "MULTI_CONFIG";
    private const string KeepLastKey = "LLRCFM";
    private const string ContentHostKey = "CONTENTHOST";
    private const int LongestKey = 12;

    // A silent service may keep nobody waiting longer than this, in seconds.
    private const float LongestWait = 5;

    private static RemoteConfig? instance;
    private static (string Text, Dictionary<string, string> Values) multi = ("", []);

    /// <summary>The values of this run have been applied, or are too late to wait for.</summary>
    public bool isLoad;

    /// <summary>Each time after the settings were written.</summary>
    public readonly SceneEvent onRemoteConfigLoad = new();

    private float waited;
    private bool isFetched;

    /// <summary>Null before the services are created.</summary>
    public static RemoteConfig? ins => Services.Current(instance);

    /// <summary>Without a service only remembered values count.</summary>
    public static IRemoteValues? Source { get; set; }

    /// <summary>Nobody needs to wait for values any more.</summary>
    public static bool IsRemoteConfigsReady() => HasValues || ins is { isLoad: true };

    public static string GetRemoteConfigsValueAsString(string key, string missing) => Source?.Find(key) ?? missing;

    private static bool HasValues => Source is { IsReady: true };

    public static string GetRemoteString(string key, string missing = "")
    {
        if (!PlayerProgressStore.IsEnableRemoteConfig())
            return missing;
        if (key.Length > LongestKey)
            Log.Error("ERROR : KEY IS NOT ALLOW THAN 12");
        return FindMulti(key) ?? FindSingle(key) ?? missing;
    }

    public static int GetRemoteInt(string key, int missing) =>
        int.TryParse(GetRemoteString(key), CultureInfo.InvariantCulture, out int number) ? number : missing;

    public static float GetRemoteFloat(string key, float missing)
    {
        if (CommonUtil.ParseNumber(GetRemoteString(key)) is not { } number)
            return missing;
        DebugLogger.Log($"{key} = {number}");
        return number;
    }

    public static Colour GetRemoteColor(string key, Colour missing) => HtmlColour.TryParse(GetRemoteString(key), out var colour) ? colour : missing;

    /// <summary>Writes the settings. Whatever has no usable value stays as it is.</summary>
    public static void LoadNewConfig()
    {
        if (!PlayerProgressStore.IsEnableRemoteConfig())
        {
            GameConfig.Restore();
            return;
        }

        // First, since other lookups and addresses depend on them.
        GameConfig.LOAD_LAST_REMOTE_CONFIG_FROM_MEMORY = GetRemoteInt(KeepLastKey, GameConfig.LOAD_LAST_REMOTE_CONFIG_FROM_MEMORY);
        GameConfig.UseContentHost(GetRemoteString(ContentHostKey, GameConfig.CONTENT_HOST));
        foreach (var (key, field) in ConfigTable.Remote)
        {
            field.SetValue(null, field.GetValue(null) switch
            {
                int now => GetRemoteInt(key, now),
                float now => GetRemoteFloat(key, now),
                string now => GetRemoteString(key, now),
                Colour now => GetRemoteColor(key, now),
                float[] now => GetRemoteList(key, now),
                var other => throw new NotSupportedException($"{field.Name}: a {other?.GetType().Name} can't be sent."),
            });
        }

        // Last: what is known of this very device is better than what holds for all.
        GameConfig.DEFAULT_LATENCY_TIME = GetForDevice("ADJLATIMED", GameConfig.DEFAULT_LATENCY_TIME);
        GameConfig.DEFAULT_LATENCY_BLUETOOTH_TIME = GetForDevice("ADJLABTIMED", GameConfig.DEFAULT_LATENCY_BLUETOOTH_TIME);

        if (!PlayerProgressStore.IsEnableRemoteConfigCharacterCloudUrl())
            GameConfig.Restore(nameof(GameConfig.CHARACTER_CLOUD_URL));
        if (!PlayerProgressStore.IsEnableRemoteConfigLoadSongData())
            GameConfig.Restore(nameof(GameConfig.ENABLE_TO_LOAD_SONG_DATA));
    }

    /// <summary>Writes the settings, and tells everybody who has used them.</summary>
    public void Apply()
    {
        LoadNewConfig();
        onRemoteConfigLoad.Invoke();
    }

    protected override void OnCreate()
    {
        if (ins is not null)
        {
            Object.Destroy();
            return;
        }

        instance = this;
        Apply();
    }

    protected override void OnUpdate()
    {
        if (isFetched)
            return;
        if (HasValues)
        {
            isFetched = isLoad = true;
            Apply();
        }

        isLoad |= (waited += Time.Real) > LongestWait;
    }

    /// <summary>What the service sends, or else what it sent last.</summary>
    private static string? FindSingle(string key)
    {
        string? last = Preferences.Has(key) ? Preferences.GetString(key) : null;
        if (!HasValues)
            return last;
        if (Source!.Find(key) is { } value)
        {
            Preferences.SetString(key, value);
            return value;
        }

        if (GameConfig.LOAD_LAST_REMOTE_CONFIG_FROM_MEMORY >= 1)
            return last;
        Preferences.Delete(key);
        return null;
    }

    /// <summary>One key may carry a JSON object with the values of many, which then hold over their own.</summary>
    private static string? FindMulti(string key)
    {
        if (key == MultiConfigKey)
            return null;
        string text = FindSingle(MultiConfigKey) ?? "";
        if (text != multi.Text)
            multi = (text, RemoteTexts.Read(text, MultiConfigKey));
        return multi.Values.GetValueOrDefault(key);
    }

    private static float[] GetRemoteList(string key, float[] missing)
    {
        float?[] numbers = [.. GetRemoteString(key).Split(',').Select(CommonUtil.ParseNumber)];
        return numbers.Contains(null) ? missing : [.. numbers.OfType<float>()];
    }

    /// <summary>From a JSON object with a number for each device model.</summary>
    private static float GetForDevice(string key, float missing) =>
        CommonUtil.ParseNumber(RemoteTexts.Read(GetRemoteString(key), key).GetValueOrDefault(Application.DeviceModel)) ?? missing;
}
