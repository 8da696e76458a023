using Engine;

namespace LanternBeat.Ui;

/// <summary>Asks before the back key ends the game. If something else on the screen uses the key, nothing is asked.</summary>
public sealed class ExitGamePopup : Widget
{
    public Button btnYes;
    public Button btnNo;

    /// <summary>The panel with the question.</summary>
    public SceneObject gShow;

    protected override bool TakesFocus => false;

    protected override bool HearsKeys => true;

    public void Show() => gShow.SetActive(true);

    public void Hide() => gShow.Need<Animator>().SetTrigger("close");

    protected override bool OnStroke(in Stroke stroke)
    {
        if (stroke.Key != Key.Escape || stroke.IsRepeat)
            return false;
        Show();
        return true;
    }

    protected override void OnCreate()
    {
        btnYes.onClick.Add(Application.Quit);
        btnNo.onClick.Add(Hide);
    }
}
