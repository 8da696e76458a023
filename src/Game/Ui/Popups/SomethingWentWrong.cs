using Engine;

namespace LanternBeat.Ui;

/// <summary>A warning that stays on the screen until it is closed.</summary>
public sealed class SomethingWentWrong : Component
{
    public Text txtContent;

    /// <param name="text">In the player's language.</param>
    public void ShowWarning(string text)
    {
        txtContent.Set(text);
        SetActive(true);
    }

    public void Hide() => Object.Need<Animator>().SetTrigger("close");
}
