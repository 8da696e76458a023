using Engine;
using LanternBeat.Tools;

namespace LanternBeat.Gameplay;

/// <summary>Panel with the settings that matter during a song.</summary>
public sealed class PlaySettings : Component
{
    public Pips volume;
    public Toggle display, notes, splash, camera;

    /// <summary>Raised when the panel has been closed.</summary>
    public SceneEvent onClosed = new();

    private SceneObject? allSettings;

    public void ChangeVolume(int by)
    {
        SettingController.VolumeLevel += by;
        volume.Value = SettingController.VolumeLevel;
    }

    public void ShowDisplay(bool on) => SettingController.IsShowHUD = on;

    public void ShowOpponentNotes(bool on) => SettingController.isDisplayOpNote = on;

    public void ShowSplash(bool on) => SettingController.IsShowNoteSplash = on;

    public void MoveCamera(bool on) => SettingController.IsCameraEffectEnable = on;

    /// <summary>Opens the page with all settings in place of this panel.</summary>
    public void ShowAll()
    {
        allSettings ??= Resources.Load<SceneObject>("Tools/SettingsOverPlay")!.Clone(Object.Parent);
        allSettings.SetActive(true);
        Close();
    }

    public void Close()
    {
        GameUI.Close(Object);
        onClosed.Invoke();
    }

    protected override void OnEnable()
    {
        ChangeVolume(0);
        display.Show(SettingController.IsShowHUD);
        notes.Show(SettingController.isDisplayOpNote);
        splash.Show(SettingController.IsShowNoteSplash);
        camera.Show(SettingController.IsCameraEffectEnable);
    }
}
