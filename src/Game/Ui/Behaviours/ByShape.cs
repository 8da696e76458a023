using Engine;

namespace LanternBeat.Ui;

/// <summary>Shows some objects only while the screen is laid out in portrait, others only in landscape.</summary>
public sealed class ByShape : Component
{
    public List<SceneObject> portrait = [];
    public List<SceneObject> landscape = [];

    private bool? isLandscape;

    protected override void OnStart() => Follow();

    protected override void OnUpdate() => Follow();

    private void Follow()
    {
        if (isLandscape == Screen.IsLandscape)
            return;
        isLandscape = Screen.IsLandscape;
        foreach (var o in portrait)
            o.SetActive(!isLandscape.Value);
        foreach (var o in landscape)
            o.SetActive(isLandscape.Value);
    }
}
