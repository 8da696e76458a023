using System.Collections;
using System.Numerics;
using Engine;

namespace LanternBeat.Ui;

/// <summary>A panel that slides into view and out of it.</summary>
public class Popup : Component
{
    private const float SlideSeconds = 0.35f;
    private const float ReShowSeconds = 0.2f;

    public SceneObject hidePos;
    public SceneObject showPos;

    /// <summary>Dims the screen behind the panel and blocks touches there.</summary>
    public SceneObject? veil;

    private bool shown;

    public void init() => shown = false;

    public void showPopup()
    {
        SetActive(true);
        Slide(showPos, Ease.OutBack, isShown: true);
    }

    /// <summary>Slides the panel out. Then it becomes inactive, so that keys don't reach its buttons.</summary>
    public void hidePopup() => Slide(hidePos, Ease.InQuad, isShown: false);

    public bool isShow() => shown;

    public void MoveGuiElement(float x, float y) => Object.MoveTo(new Vector2(x, y), 0);

    /// <summary>Slides the panel out and in again, for example with another question.</summary>
    public void ReShow() => StartRoutine(HideAndShow());

    protected override void OnStart()
    {
        MoveGuiElement(hidePos.LocalPosition.X, hidePos.LocalPosition.Y);
        if (shown)
            showPopup();   // showPopup was called before the positions were known
    }

    private IEnumerator HideAndShow()
    {
        hidePopup();
        yield return Wait.RealSeconds(ReShowSeconds);
        showPopup();
    }

    private void Slide(SceneObject target, Ease ease, bool isShown)
    {
        shown = isShown;
        veil?.SetActive(isShown);
        Object.MoveTo(new Vector2(target.LocalPosition.X, target.LocalPosition.Y), SlideSeconds, ease, () => SetActive(shown)).RealTime();
    }
}
