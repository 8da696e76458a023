using System.Globalization;
using Engine;

namespace LanternBeat.Modes;

/// <summary>Icon, name and price of a sparkler, for the screen on which it is chosen.</summary>
public sealed class WeaponProperty : Component
{
    public Picture icon;

    /// <summary>Price in coins. If it is 0, a rewarded ad unlocks the sparkler.</summary>
    public int coin;

    /// <summary>Name shown to players, made from the id.</summary>
    public string weaponName => CultureInfo.InvariantCulture.TextInfo.ToTitleCase(Object.Need<GunController>().gunID.Replace('-', ' '));
}
