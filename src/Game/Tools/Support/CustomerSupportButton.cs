using Engine;
using LanternBeat.Core;

namespace LanternBeat.Tools;

/// <summary>Hidden if the game must not send requests.</summary>
public sealed class CustomerSupportButton : Component
{
    protected override void OnStart() => SetActive(GameConfig.IS_CALL_API_REQUEST > 0);
}
