using Engine;
using LanternBeat.Characters;

namespace LanternBeat.Menus;

/// <summary>Shows the player's chosen character on the stage behind a menu.</summary>
public sealed class OwnSinger : Component
{
    public Rig rig;

    protected override void OnEnable()
    {
        if (SelectedCharacterResource.Instance.Player.Resource is { } chosen && Resources.Load<RigData>("Characters/" + chosen.Id) is { } data)
            rig.data = data;
    }
}
