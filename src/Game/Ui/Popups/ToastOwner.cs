using System.Diagnostics.CodeAnalysis;
using Engine;

namespace LanternBeat.Ui;

/// <summary>Takes back toasts that have disappeared.</summary>
[SuppressMessage("Naming", "CA1715", Justification = "The name is given.")]
public interface ToastOwner
{
    void backToCache(SceneObject toast);
}
