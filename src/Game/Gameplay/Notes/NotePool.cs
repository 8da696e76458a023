using Engine;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>Pool of notes that are made from the same template.</summary>
public sealed class NotePool
{
    private readonly GameController controller;
    private readonly SceneObjectPool objects;

    public NotePool(GameController controller, SceneObject template)
    {
        (this.controller, Template) = (controller, template);
        objects = new(Wake);
    }

    public SceneObject Template { get; }

    /// <summary>Notes on the field, in the order in which they appeared.</summary>
    public List<BoxBase> Notes { get; } = new(64);

    public BoxBase Take()
    {
        var taken = objects.Spawn();
        if (taken is null)
        {
            objects.CreateItem(Template, controller.boxsContainer);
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

    /// <summary>Creates as many notes as will be needed at the same time.</summary>
    public void Prewarm(int count) => controller.StartRoutine(objects.PrewarmAsync(Template, controller.boxsContainer, count));

    // Wakes the object once, so that the setup of its components costs no time during the song.
    private void Wake(SceneObject made)
    {
        made.SetActive(true);
        made.SetActive(false);
        made.Need<BoxBase>().SetInfo(controller, this);
    }
}
