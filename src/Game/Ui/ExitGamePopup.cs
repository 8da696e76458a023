using Engine;

namespace LanternBeat.Ui;

/// <summary>Asks before the back key ends the game. A button of its template answers that key, unless a popup lies over it.</summary>
public sealed class ExitGamePopup : Component
{
    public Button btnYes;
    public Button btnNo;

    /// <summary>The question.</summary>
    public SceneObject gShow;

    public void Show() => gShow.SetActive(true);

    public void Hide() => gShow.SetActive(false);

    protected override void OnCreate()
    {
        btnYes.onClick.Add(Application.Quit);
        btnNo.onClick.Add(Hide);
    }
}
