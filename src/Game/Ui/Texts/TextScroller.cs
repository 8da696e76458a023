using Engine;

namespace LanternBeat.Ui;

/// <summary>Moves a text across the screen again and again. The text lies at the left of a box that clips it.</summary>
public sealed class TextScroller : Component
{
    private const float PixelsPerSecond = 200;

    public Text uiText;

    /// <summary>1 is 200 pixels a second.</summary>
    public float speed = 1;
    public bool moveRight = true;

    /// <summary>How many copies of the text follow each other in one line.</summary>
    public int numberTextDupplicate = 1;

    /// <summary>Distance beyond the right edge at which a text moving left starts, in pixels.</summary>
    public float offsetX;
    public bool auToStart = true;

    private float startPosition;
    private string written = "";
    private bool initialized;

    /// <summary>Remembers the position of the text at rest. Further calls do nothing.</summary>
    public void Init()
    {
        if (initialized)
            return;
        initialized = true;
        startPosition = uiText.Object.Shift.X;
    }

    public void MoveText()
    {
        Init();
        if (numberTextDupplicate > 1 && uiText.content != written)
            uiText.Set(written = string.Join(' ', Enumerable.Repeat(uiText.content, numberTextDupplicate)));
        Pass();
    }

    /// <summary>Stops the text and returns it to its position at rest.</summary>
    public void Stop()
    {
        Tweens.Stop(this);
        if (initialized)
            uiText.Object.Shift = uiText.Object.Shift with { X = startPosition };
    }

    protected override void OnCreate() => Init();

    protected override void OnStart()
    {
        if (auToStart)
            MoveText();
    }

    private void Pass()
    {
        float width = uiText.Measure(0).X, screen = Screen.Layout.X;
        var (from, to) = moveRight ? (-width, screen) : (offsetX + screen, -width);
        this.Tween(Math.Abs(to - from) / speed / PixelsPerSecond, Ease.Linear,
            (scroller, share) => Put(float.Lerp(from, to, share)), static scroller => scroller.Pass(), id: this);
    }

    private void Put(float x) => uiText.Object.Shift = uiText.Object.Shift with { X = x };
}
