using System.Globalization;
using Engine;

namespace LanternBeat.Core;

/// <summary>
/// Replaces settings of <see cref="GameConfig"/> by remote values: at the start by those of the last run, later by the current ones.
/// Each remote value is stored in the preferences under its key.
/// </summary>
public sealed class RemoteConfig : Component
{
    private const string MultiConfigKey = "MULTI_CONFIG";
    private const string KeepLastKey = "LLRCFM";
    private const string ContentHostKey = "CONTENTHOST";
    private const int LongestKey = 12;

    // Seconds after which nobody waits for the service any more.
    private const float LongestWait = 5;

    private static RemoteConfig? instance;
    private static (string Text, Dictionary<string, string> Values) multi = ("", []);

    /// <summary>Whether the remote values of this run have been applied, or are too late to wait for.</summary>
    public bool isLoad;

    /// <summary>Raised each time the settings have been written.</summary>
    public readonly SceneEvent onRemoteConfigLoad = new();

    private float waited;
    private bool isFetched;

    /// <summary>Null before the services are created.</summary>
    public static RemoteConfig? ins => Services.Current(instance);

    /// <summary>The service that sends the values. Without one, only stored values are used.</summary>
    public static IRemoteValues? Source { get; set; }

    /// <summary>Whether nobody needs to wait for remote values any more.</summary>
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

    public static int GetRemoteInt(FeatureToggle feature, int missing) => GetRemoteInt(ConfigTable.KeyOf(feature), missing);

    public static float GetRemoteFloat(string key, float missing)
    {
        if (CommonUtil.ParseNumber(GetRemoteString(key)) is not { } number)
            return missing;
        DebugLogger.Log($"{key} = {number}");
        return number;
    }

    public static Colour GetRemoteColor(string key, Colour missing) => HtmlColour.TryParse(GetRemoteString(key), out var colour) ? colour : missing;

    /// <summary>Writes the settings. Those without a usable remote value stay as they are.</summary>
    public static void LoadNewConfig()
    {
        if (!PlayerProgressStore.IsEnableRemoteConfig())
        {
            GameConfig.Restore();
            return;
        }

        // First, because other values and addresses depend on these two.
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

        // Nobody could play without health.
        if (GameConfig.MAX_HEALTH < 1)
            GameConfig.Restore(nameof(GameConfig.MAX_HEALTH));
        if (GameConfig.MAX_HEALTH_FOOD_SONG < 1)
            GameConfig.Restore(nameof(GameConfig.MAX_HEALTH_FOOD_SONG));

        // Last, because a value for this device model replaces the general one.
        GameConfig.DEFAULT_LATENCY_TIME = GetForDevice("ADJLATIMED", GameConfig.DEFAULT_LATENCY_TIME);
        GameConfig.DEFAULT_LATENCY_BLUETOOTH_TIME = GetForDevice("ADJLABTIMED", GameConfig.DEFAULT_LATENCY_BLUETOOTH_TIME);

        if (!PlayerProgressStore.IsEnableRemoteConfigCharacterCloudUrl())
            GameConfig.Restore(nameof(GameConfig.CHARACTER_CLOUD_URL));
    }

    /// <summary>Writes the settings and raises <see cref="onRemoteConfigLoad"/>.</summary>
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

    /// <summary>Returns what the service sends, or the stored value if it hasn't answered yet.</summary>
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

    /// <summary>A single key can carry a JSON object with the values of many keys. These override values sent on their own.</summary>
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

    /// <summary>Reads the value for this device from a JSON object with a number for each device model.</summary>
    private static float GetForDevice(string key, float missing) =>
        CommonUtil.ParseNumber(RemoteTexts.Read(GetRemoteString(key), key).GetValueOrDefault(Application.DeviceModel)) ?? missing;
}
