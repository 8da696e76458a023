namespace Engine;

/// <summary>Tells what comes into the box beside it, as when a player reaches a star.</summary>
public sealed class Sensor : Component
{
    /// <summary>Of the objects that count; without one all do.</summary>
    public string tag = "";

    /// <summary>Once for every time that something comes in.</summary>
    public SceneEvent<SceneObject> onEnter = new();

    private readonly List<BoxCollider> inside = [];
    private BoxCollider own = null!;

    protected override void OnCreate() => own = Object.Need<BoxCollider>();

    protected override void OnDisable() => inside.Clear();

    protected override void OnAfterUpdate()
    {
        inside.RemoveAll(static box => !box.IsRunning);
        var all = Scenes.Runner.Colliders;
        for (int i = 0; i < all.Count && IsRunning; i++)   // whoever hears of it may end it
        {
            var box = all[i];
            if (box == own || tag.Length > 0 && box.Object.Tag != tag)
                continue;
            if (!own.Overlaps(box))
            {
                inside.Remove(box);
            }
            else if (!inside.Contains(box))
            {
                inside.Add(box);
                onEnter.Invoke(box.Object);
            }
        }
    }
}
