using Engine;
using LanternBeat.Core;

namespace LanternBeat.Tools;

/// <summary>Is there only while there is a policy to read.</summary>
public sealed class PrivacyPolicyUI : Component
{
    public void OnClick() => Application.OpenLink(GameConfig.PRIVACY_POLICY_URL);

    protected override void OnStart() => SetActive(GameConfig.PRIVACY_POLICY_URL.Length > 0);
}
