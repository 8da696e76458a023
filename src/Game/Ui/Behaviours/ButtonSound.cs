using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>Lets the button beside it be heard.</summary>
public sealed class ButtonSound : Component
{
    public ButtonSoundType buttonType;
    public Button button;

    protected override void OnStart() => button.onClick.Add(() => AudioManager2.Instance.PlaySFX(buttonType.ToString()));
}
