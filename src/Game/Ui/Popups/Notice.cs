using Engine;

namespace LanternBeat.Ui;

/// <summary>A short message that lies in its scene and goes by itself.</summary>
public sealed class Notice : Component
{
    /// <summary>Begins anew if it is still there, so that every press is answered.</summary>
    public void Show()
    {
        SetActive(false);
        SetActive(true);
    }
}
