using Engine;

namespace LanternBeat.Ui;

/// <summary>A check box that plays a short animation when it changes.</summary>
public sealed class CheckBoxAnimation : Component
{
    public ImageAnimate enable, disable;
    public bool isEnable = true;

    public void Init(bool state)
    {
        isEnable = state;
        Show(isAnimated: false);
    }

    /// <summary>Changes the state. While the game is paused there is no animation.</summary>
    public void Toggle()
    {
        isEnable = !isEnable;
        Show(isAnimated: Time.Scale > 0);
    }

    private void Show(bool isAnimated)
    {
        var (shown, hidden) = isEnable ? (enable, disable) : (disable, enable);
        shown.Object.SetActive(true);
        if (isAnimated)
            shown.Play();
        else
            shown.Stop();
        hidden.Object.SetActive(false);
        hidden.UpdateSprite(0);
    }
}
