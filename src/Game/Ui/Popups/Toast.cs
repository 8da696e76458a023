using System.Numerics;
using Engine;

namespace LanternBeat.Ui;

/// <summary>A short message that rises and vanishes.</summary>
public sealed class Toast : Component
{
    private const float Seconds = 2.5f;
    private const float FadeSeconds = 0.2f;
    private const float Rise = 50;
    private const float WidestLine = 850;
    private const float LongWord = 90;
    private const float FromEdge = 120;

    public Text messageText;
    public Image mark;

    /// <summary>In the order of <see cref="ToastMark"/>.</summary>
    public List<Picture> marks;

    /// <summary>Pixels above the middle of the screen.</summary>
    public float startPosition = -400;

    private float start;
    private ToastOwner owner;
    private Action? onDone;

    /// <param name="owner">Takes the toast back when it has disappeared.</param>
    /// <param name="text">In the player's language.</param>
    /// <param name="onDone">Called after that.</param>
    /// <param name="sign">Shown beside the text.</param>
    /// <param name="isHigh">Whether the toast appears at the upper edge of the screen.</param>
    public void showToast(ToastOwner owner, string text, Action? onDone, ToastMark sign = ToastMark.Info, bool isHigh = false)
    {
        (this.owner, this.onDone) = (owner, onDone);
        start = isHigh ? Screen.Canvas.Y / 2 - FromEdge : startPosition;
        messageText.Set(text);
        BreakLines();
        mark.picture = marks[(int)sign];
        Object.BringToFront();
        Move(0);
        this.Tween(Seconds, Ease.Linear, static (toast, share) => toast.Move(share), static toast => toast.OnComplete(), id: this).RealTime();
    }

    public void OnComplete()
    {
        SetActive(false);
        owner.backToCache(Object);
        onDone?.Invoke();
    }

    /// <summary>Breaks a long message into lines of similar length.</summary>
    private void BreakLines()
    {
        float width = messageText.Measure(0).X;
        messageText.wrap = width > WidestLine;
        var length = messageText.wrap ? new Length(LengthKind.Pixels, Math.Min(WidestLine, width / MathF.Ceiling(width / WidestLine) + LongWord)) : default;
        messageText.Object.Placement = messageText.Object.Placement! with { Width = length };
    }

    private void Move(float share)
    {
        float age = share * Seconds;
        Object.Shift = new Vector2(0, start + Rise * Ease.OutQuad.At(share));
        Object.Alpha = Math.Clamp(Math.Min(age, Seconds - age) / FadeSeconds, 0, 1);
    }
}
