using Engine;

namespace LanternBeat.Ui;

/// <summary>Shows some objects and hides others while its own is shown, and the other way round.</summary>
public sealed class ObjectDisplayController : Component
{
    public List<SceneObject> listObjectsEnable = [];
    public List<SceneObject> listObjectsDisable = [];

    public void Show() => SetActive(true);

    public void Hide() => SetActive(false);

    protected override void OnEnable() => Switch(true);

    protected override void OnDisable() => Switch(false);

    private void Switch(bool isShown)
    {
        foreach (var o in listObjectsEnable)
            o.Alive()?.SetActive(isShown);
        foreach (var o in listObjectsDisable)
            o.Alive()?.SetActive(!isShown);
    }
}
