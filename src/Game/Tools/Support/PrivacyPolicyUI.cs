using Engine;
using LanternBeat.Core;

namespace LanternBeat.Tools;

/// <summary>Opens the privacy policy. Hidden if there is none.</summary>
public sealed class PrivacyPolicyUI : Component
{
    public void OnClick() => Application.OpenLink(GameConfig.PRIVACY_POLICY_URL);

    protected override void OnStart() => SetActive(GameConfig.PRIVACY_POLICY_URL.Length > 0);
}
