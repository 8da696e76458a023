using Engine;

namespace Plinkrow;

/// <summary>A switch that is remembered, and turns the sound on and off.</summary>
public sealed class Setting : Component
{
    public string settingName = SoundManager.Key;
    public SceneObject on, off;

    public bool isOn { get; private set; }

    public void ChangeSetting()
    {
        Preferences.SetInt(settingName, isOn ? 0 : 1);
        Show();
        SoundManager.Instance.Sounds(isOn);
    }

    protected override void OnCreate() => Show();

    private void Show()
    {
        isOn = Preferences.GetInt(settingName, 1) == 1;
        on.SetActive(isOn);
        off.SetActive(!isOn);
    }
}
