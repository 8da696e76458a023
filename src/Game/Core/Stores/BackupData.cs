using System.Globalization;
using Engine;

namespace LanternBeat.Core;

/// <summary>One preference in a backup.</summary>
public sealed record BackupData
{
    public string data { get; init; } = "";

    public string key { get; init; } = "";

    /// <summary><see cref="TypeCode"/> of the value: 9 for a whole number, 13 for a float, 18 for a text.</summary>
    public int typeCode { get; init; } = (int)TypeCode.String;

    public static BackupData FromPreference(string key, TypeCode type) =>
        new() { data = Convert.ToString(PrefsStorage.GetValue(key, type), CultureInfo.InvariantCulture)!, key = key, typeCode = (int)type };

    /// <summary>Writes the value into the preferences.</summary>
    public void Apply()
    {
        if (!string.IsNullOrEmpty(data))
            PrefsStorage.SetValueFromText(key, data, (TypeCode)typeCode);
    }

    public void DeleteLocal() => Preferences.Delete(key);
}
