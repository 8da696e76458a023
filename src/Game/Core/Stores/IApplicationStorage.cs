namespace LanternBeat.Core;

/// <summary>Stores whole numbers, floats and texts.</summary>
public interface IApplicationStorage
{
    void SetValue(string key, object value);

    T GetValue<T>(string key, T missing);

    void DeleteKey(string key);
}
