using Engine;

namespace LanternBeat.Ui;

/// <summary>Takes toasts back that have been seen.</summary>
public interface ToastOwner
{
    void backToCache(SceneObject toast);
}
