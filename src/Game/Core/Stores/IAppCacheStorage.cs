namespace LanternBeat.Core;

/// <summary>Remembers when downloads were cached, by their address.</summary>
public interface IAppCacheStorage : IApplicationStorage
{
    bool IsExpired(string url);

    bool IsExpired(string url, int maxHours);

    void SetCacheTime(DateTime time, string url);
}
