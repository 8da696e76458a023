using Engine;
using LanternBeat.Core;

namespace LanternBeat.Modes;

/// <summary>All sparklers, in the order in which they are shown.</summary>
public sealed record GunsConfig
{
    public List<GunController> listGuns = [];

    public static GunsConfig Current => Resources.Load<GunsConfig>("Modes/Range/GunsConfig")!;

    /// <summary>The sparkler that the player has chosen.</summary>
    public GunController Chosen => Find(PlayerProgressStore.CurrentGunId);

    /// <summary>Returns the sparkler with this id, or the first one if there is none.</summary>
    public GunController Find(string id) => listGuns.Find(gun => gun.gunID == id) ?? listGuns[0];
}
