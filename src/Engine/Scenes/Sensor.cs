namespace Engine;

/// <summary>A trigger volume: reports when something enters the box on the same object, as when a player reaches a star.</summary>
public sealed class Sensor : Component
{
    /// <summary>Only objects with this tag count; empty for all.</summary>
    public string tag = "";

    /// <summary>Invoked with an object each time it enters the box.</summary>
    public SceneEvent<SceneObject> onEnter = new();

    private readonly List<BoxCollider> inside = [];
    private BoxCollider own = null!;

    protected override void OnCreate() => own = Object.Need<BoxCollider>();

    protected override void OnDisable() => inside.Clear();

    protected override void OnAfterUpdate()
    {
        inside.RemoveAll(static box => !box.IsRunning);
        var all = Scenes.Runner.Colliders;
        for (int i = 0; i < all.Count && IsRunning; i++)   // a listener may disable the sensor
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
