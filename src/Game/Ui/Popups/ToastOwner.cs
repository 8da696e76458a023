using System.Diagnostics.CodeAnalysis;
using Engine;

namespace LanternBeat.Ui;

/// <summary>Takes toasts back that have been seen.</summary>
[SuppressMessage("Naming", "CA1715", Justification = "The name is given.")]
public interface ToastOwner
{
    void backToCache(SceneObject toast);
}
