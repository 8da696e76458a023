using Engine;

namespace LanternBeat.Ui;

/// <summary>A short message in a scene that disappears by itself.</summary>
public sealed class Notice : Component
{
    /// <summary>Shows the message. If it is still visible it starts again, so that every press has an effect.</summary>
    public void Show()
    {
        SetActive(false);
        SetActive(true);
    }
}
