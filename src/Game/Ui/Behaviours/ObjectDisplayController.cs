using Engine;

namespace LanternBeat.Ui;

/// <summary>Shows some objects and hides others while its own object is active, and the other way round while it isn't.</summary>
[ForStages]
public sealed class ObjectDisplayController : Component
{
    public List<SceneObject> listObjectsEnable = [];
    public List<SceneObject> listObjectsDisable = [];

    public void Show() => SetActive(true);

    public void Hide() => SetActive(false);

    protected override void OnEnable() => Switch(true);

    protected override void OnDisable() => Switch(false);

    private void Switch(bool isSeen)
    {
        foreach (var o in listObjectsEnable)
            o.Alive()?.SetActive(isSeen);
        foreach (var o in listObjectsDisable)
            o.Alive()?.SetActive(!isSeen);
    }
}
