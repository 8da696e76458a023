using System.Numerics;
using Engine;

namespace LanternBeat.Ui;

/// <summary>A short message that rises and vanishes.</summary>
public sealed class Toast : Component
{
    private const float Seconds = 2.5f;
    private const float Rise = 50;

    public Text messageText;

    /// <summary>Pixels above the middle of the screen.</summary>
    public float startPosition = -400;

    private ToastOwner owner;
    private Action? onDone;

    /// <param name="owner">Gets the toast back.</param>
    /// <param name="text">In the player's language.</param>
    /// <param name="onDone">Called after that.</param>
    public void showToast(ToastOwner owner, string text, Action? onDone)
    {
        (this.owner, this.onDone) = (owner, onDone);
        messageText.Set(text);
        Object.BringToFront();
        Object.Shift = new(0, startPosition);
        this.Tween(Seconds, Ease.OutQuad, static (toast, share) => toast.Object.Shift = new Vector2(0, toast.startPosition + Rise * share),
            static toast => toast.OnComplete(), id: this);
    }

    public void OnComplete()
    {
        SetActive(false);
        owner.backToCache(Object);
        onDone?.Invoke();
    }
}
