using Engine;
using LanternBeat.Core;

namespace LanternBeat.Tools;

/// <summary>Is there only while somebody can be written to.</summary>
public sealed class CustomerSupportButton : Component
{
    protected override void OnStart() => SetActive(GameConfig.IS_CALL_API_REQUEST > 0);
}
