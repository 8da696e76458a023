using Engine;
using LanternBeat.Core;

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
        Settings.VolumeLevel += by;
        volume.Value = Settings.VolumeLevel;
    }

    public void ShowDisplay(bool on) => Settings.IsShowHUD = on;

    public void ShowOpponentNotes(bool on) => Settings.isDisplayOpNote = on;

    public void ShowSplash(bool on) => Settings.IsShowNoteSplash = on;

    public void MoveCamera(bool on) => Settings.IsCameraEffectEnable = on;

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
        display.Show(Settings.IsShowHUD);
        notes.Show(Settings.isDisplayOpNote);
        splash.Show(Settings.IsShowNoteSplash);
        camera.Show(Settings.IsCameraEffectEnable);
    }
}
