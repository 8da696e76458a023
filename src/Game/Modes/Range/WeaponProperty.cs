using System.Globalization;
using Engine;

namespace LanternBeat.Modes;

/// <summary>What is said of a sparkler where it is chosen.</summary>
public sealed class WeaponProperty : Component
{
    public Picture icon;

    /// <summary>0 is a film.</summary>
    public int coin;

    /// <summary>After its id.</summary>
    public string weaponName => CultureInfo.InvariantCulture.TextInfo.ToTitleCase(Object.Need<GunController>().gunID.Replace('-', ' '));
}
