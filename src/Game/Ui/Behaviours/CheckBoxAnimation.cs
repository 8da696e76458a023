using Engine;

namespace LanternBeat.Ui;

/// <summary>A switch whose two states are short films.</summary>
public sealed class CheckBoxAnimation : Component
{
    public ImageAnimate enable, disable;
    public bool isEnable = true;

    public void Init(bool state)
    {
        isEnable = state;
        Show(isAnimated: false);
    }

    /// <summary>In a pause it changes at once.</summary>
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
