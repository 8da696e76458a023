using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>Shows short messages that rise over whatever is on the screen and vanish.</summary>
public sealed class ToastManager : Singleton<ToastManager>, ToastOwner
{
    private const string HolderTemplate = "Ui/Popups/ToastHolder";
    private const string ToastTemplate = "Ui/Popups/Toast";

    private readonly SceneObjectPool toastPool = new();
    private SceneObject? toastHolder;

    /// <param name="text">In the player's language.</param>
    /// <param name="isLong">Has no effect.</param>
    /// <param name="onDone">Called when the toast has disappeared.</param>
    /// <param name="mark">Shown beside the text.</param>
    /// <param name="sound">Played instead of the usual sound.</param>
    /// <param name="isHigh">Whether the toast appears at the upper edge of the screen, so that it doesn't cover buttons that appear now.</param>
    public void showToast(string text, bool isLong = false, Action? onDone = null, ToastMark mark = ToastMark.Info, string sound = "toast", bool isHigh = false)
    {
        toastHolder = toastHolder.Alive() ?? Resources.Load<SceneObject>(HolderTemplate)!.Clone(Scenes.Permanent);
        var toast = toastPool.Spawn() ?? CreateToast();
        toast.SetActive(true);
        toast.SetParent(toastHolder);
        toast.Need<Toast>().showToast(this, text, onDone, mark, isHigh);
        AudioManager2.Instance.PlaySFX(sound);
    }

    public void backToCache(SceneObject toast) => toastPool.Release(toast);

    private SceneObject CreateToast()
    {
        var toast = Resources.Load<SceneObject>(ToastTemplate)!.Clone(toastHolder);
        toastPool.AddInUse(toast);
        return toast;
    }
}
