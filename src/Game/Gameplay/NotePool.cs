using Engine;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>Notes of one kind, to be used again and again.</summary>
public sealed class NotePool(bool isLong, Action<SceneObject> onCreate)
{
    private readonly SceneObjectPool objects = new(onCreate);

    public bool IsLong => isLong;

    /// <summary>On the field, in the order in which they came.</summary>
    public List<BoxBase> Notes { get; } = new(64);

    public SceneObjectPool Objects => objects;
}
