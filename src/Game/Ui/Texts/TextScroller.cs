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

    /// <summary>Whether only a text that is too long for its box moves. It then moves across the box instead of the screen.</summary>
    public bool onlyOverflow;

    /// <summary>Pixels by which a text may be longer than its box without moving.</summary>
    public float offsetOverflow;

    private float startPosition;
    private string written = "";
    private bool initialized;
    private float restShrink;
    private (string Text, float Room) followed;

    /// <summary>Whether the text is too long for its box even at its smallest size.</summary>
    public bool IsOverflow => uiText.Measure(0).X * restShrink > uiText.Size.X + offsetOverflow;

    /// <summary>Remembers the position of the text at rest. Further calls do nothing.</summary>
    public void Init()
    {
        if (initialized)
            return;
        initialized = true;
        startPosition = uiText.Object.Shift.X;
        restShrink = uiText.shrink;
    }

    public void MoveText()
    {
        Init();
        if (numberTextDupplicate > 1 && uiText.content != written)
            uiText.Set(written = string.Join(' ', Enumerable.Repeat(uiText.content, numberTextDupplicate)));
        Pass();
    }

    /// <summary>Restarts the movement, since its duration depends on the length of the text.</summary>
    public void OnTextChange()
    {
        Stop();
        MoveText();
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
        if (auToStart && !onlyOverflow)
            MoveText();
    }

    protected override void OnUpdate()
    {
        if (!onlyOverflow || followed == (uiText.content, uiText.Size.X))
            return;
        followed = (uiText.content, uiText.Size.X);
        uiText.shrink = IsOverflow ? 1 : restShrink;   // a moving text needn't shrink
        if (IsOverflow)
            OnTextChange();
        else
            Stop();
    }

    private void Pass()
    {
        float width = uiText.Measure(0).X, way = onlyOverflow ? uiText.Size.X : Screen.Layout.X;
        float left = onlyOverflow && uiText.align == TextAlign.Center ? (way - width) / 2 : 0;   // left edge of the text when it doesn't move
        var (from, to) = moveRight ? (-width - left, way - left) : (offsetX + way - left, -width - left);
        this.Tween(Math.Abs(to - from) / speed / PixelsPerSecond, Ease.Linear,
            (scroller, share) => Put(float.Lerp(from, to, share)), static scroller => scroller.Pass(), id: this);
    }

    private void Put(float x) => uiText.Object.Shift = uiText.Object.Shift with { X = x };
}
