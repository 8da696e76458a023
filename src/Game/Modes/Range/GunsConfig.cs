using Engine;
using LanternBeat.Core;

namespace LanternBeat.Modes;

/// <summary>All sparklers, in the order in which they are shown.</summary>
public sealed record GunsConfig
{
    public List<GunController> listGuns = [];

    public static GunsConfig Current => Resources.Load<GunsConfig>("Modes/Range/GunsConfig")!;

    /// <summary>That of the player.</summary>
    public GunController Chosen => Find(PlayerProgressStore.CurrentGunId);

    /// <summary>The first, where there is none of this name.</summary>
    public GunController Find(string id) => listGuns.Find(gun => gun.gunID == id) ?? listGuns[0];
}
