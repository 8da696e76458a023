using Engine;

namespace LanternBeat.Menus;

/// <summary>Asks where the lanes lie in a wide window: together, apart, or in quarters of the screen.</summary>
public sealed class SelectTapAreaControlMode : Component
{
    private const string AskedKey = "tap-area-control-mode";

    private static SelectTapAreaControlMode? current;

    public SceneObject container;

    /// <summary>One tab for each arrangement.</summary>
    public TabGroup modes;

    private Action? onDone;

    /// <summary>The one of the song list that is open, or was open last. Null if there is none.</summary>
    public static SelectTapAreaControlMode? ins => current.Alive();

    /// <summary>Whether the player hasn't been asked yet.</summary>
    public static bool IsNew => !Preferences.Has(AskedKey);

    /// <summary>What the player has chosen, from 1 to 3.</summary>
    public static int Remembered => Math.Clamp(Preferences.GetInt(AskedKey, 1), 1, 3);

    /// <param name="onDone">Called when the player goes on.</param>
    public void Show(Action onDone)
    {
        this.onDone = onDone;
        modes.Choose(LevelController.ins.tapAreaControlMode - 1);
        container.SetActive(true);
    }

    public void Choose(int mode)
    {
        LevelController.ins.tapAreaControlMode = mode + 1;
        Preferences.SetInt(AskedKey, mode + 1);   // at once, because the sheet can also be closed by its cross
    }

    public void OnPlaySong()
    {
        Choose(modes.chosen);   // also if the player has left it as it was
        container.SetActive(false);
        onDone?.Invoke();
    }

    protected override void OnEnable() => current = this;
}
