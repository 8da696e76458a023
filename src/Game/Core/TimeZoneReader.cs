using Engine;

namespace LanternBeat.Core;

/// <summary>Reads the time zone again when the player returns to the window. .NET keeps the first one, but computers travel.</summary>
public sealed class TimeZoneReader : Component
{
    protected override void OnFocus(bool focused)
    {
        if (focused)
            TimeZoneInfo.ClearCachedData();
    }
}
