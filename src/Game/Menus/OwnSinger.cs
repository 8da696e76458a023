using Engine;
using LanternBeat.Characters;

namespace LanternBeat.Menus;

/// <summary>Whoever sings for the player, on a stage behind a menu.</summary>
public sealed class OwnSinger : Component
{
    public Rig rig;

    protected override void OnEnable()
    {
        if (SelectedCharacterResource.Instance.Player.Resource is { } chosen && Resources.Load<RigData>("Characters/" + chosen.Id) is { } data)
            rig.data = data;
    }
}
