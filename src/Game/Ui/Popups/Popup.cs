using System.Collections;
using System.Numerics;
using Engine;

namespace LanternBeat.Ui;

/// <summary>A panel that slides between two places, one of them out of sight.</summary>
public class Popup : Component
{
    private const float SlideSeconds = 0.35f;
    private const float ReShowSeconds = 0.2f;

    public SceneObject hidePos;
    public SceneObject showPos;

    /// <summary>Dims what lies behind, and keeps touches from it.</summary>
    public SceneObject? veil;

    private bool shown;

    public void init() => shown = false;

    public void showPopup()
    {
        SetActive(true);
        Slide(showPos, Ease.OutBack, isShown: true);
    }

    /// <summary>Out of sight it sleeps, so that its buttons hear no keys.</summary>
    public void hidePopup() => Slide(hidePos, Ease.InQuad, isShown: false);

    public bool isShow() => shown;

    public void MoveGuiElement(float x, float y) => Object.MoveTo(new Vector2(x, y), 0);

    /// <summary>Leaves and comes back, as with another question.</summary>
    public void ReShow() => StartRoutine(HideAndShow());

    protected override void OnStart()
    {
        MoveGuiElement(hidePos.LocalPosition.X, hidePos.LocalPosition.Y);
        if (shown)
            showPopup();   // it was asked for before its places were known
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
