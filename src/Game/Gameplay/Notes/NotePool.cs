using Engine;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>Notes made from one template, used again and again.</summary>
public sealed class NotePool
{
    private readonly GameController controller;
    private readonly SceneObject template;
    private readonly SceneObjectPool objects;

    public NotePool(GameController controller, SceneObject template, bool isLong)
    {
        (this.controller, this.template, IsLong) = (controller, template, isLong);
        objects = new(Wake);
    }

    /// <summary>Its notes are held.</summary>
    public bool IsLong { get; }

    /// <summary>Those on the field, in the order in which they came.</summary>
    public List<BoxBase> Notes { get; } = new(64);

    public BoxBase Take()
    {
        var taken = objects.Spawn();
        if (taken is null)
        {
            objects.CreateItem(template, controller.boxsContainer);
            taken = objects.Spawn()!;
        }

        var note = taken.Need<BoxBase>();
        Notes.Add(note);
        return note;
    }

    public void Release(BoxBase note)
    {
        if (Notes.Remove(note))
            objects.Release(note.Object, active: false);
    }

    public void ReleaseAll()
    {
        Notes.Clear();
        objects.ReleaseAll();
    }

    public void DestroyAll()
    {
        Notes.Clear();
        objects.DestroyAll();
    }

    /// <summary>Makes as many notes as will be needed at once.</summary>
    public void Prewarm(int count) => controller.StartRoutine(objects.PrewarmAsync(template, controller.boxsContainer, count));

    // What components set up when they first wake must not cost anything during the song.
    private void Wake(SceneObject made)
    {
        made.SetActive(true);
        made.SetActive(false);
        made.Need<BoxBase>().SetInfo(controller, this);
    }
}
