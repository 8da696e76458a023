using Engine;
using LanternBeat.Characters;
using LanternBeat.Gameplay;

namespace LanternBeat.Menus;

/// <summary>Shows the player's chosen character on the stage behind a menu.</summary>
public sealed class OwnSinger : Component
{
    protected override void OnEnable() => StartRoutine(StageFigures.Invite(this, Object, SelectedCharacterResource.Instance.Player, "idle"));
}
