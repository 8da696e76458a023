using Engine;

namespace LanternBeat.Ui;

/// <summary>Makes the rows of a screen slide up into place whenever it opens, the upper ones first. They can be pressed while they move.</summary>
public sealed class RisingRows : Component
{
    private const float Way = 40;
    private const float Seconds = 0.25f;
    private const float SecondsToFoot = 0.33f;
    private const float SecondsToRight = 0.06f;
    private const float Head = 0.35f;         // rows above this height start at once (0 is the middle of the window, 0.5 the top)
    private const float Faint = 0.02f;        // an invisible object can't be pressed
    private const int FramesToFill = 12;      // how long new rows are looked for: long lists create their cells in several steps

    /// <summary>Objects that slide in. If the list is empty, all children do.</summary>
    public List<SceneObject> rows = [];

    private readonly HashSet<SceneObject> known = [];
    private readonly List<SceneObject> waiting = [];
    private int framesLeft;
    private double openedAt;

    protected override void OnEnable()
    {
        known.Clear();
        waiting.Clear();
        (framesLeft, openedAt) = (FramesToFill, Time.SinceStart);
    }

    // A new scene starts at the end of a frame, and would be seen with all its rows before they are hidden in the next one.
    protected override void OnStart() => Hide();

    // At this point of a frame most lists have created their cells, but nothing is drawn yet. The cells get their places one frame later.
    protected override void OnAfterUpdate()
    {
        if (framesLeft == 0)
            return;
        framesLeft--;
        foreach (var row in waiting)
            Rise(row);
        waiting.Clear();
        if (framesLeft > 0)
            Hide();
    }

    private void Hide()
    {
        foreach (var row in rows.Count > 0 ? rows : [.. Object.Children])
        {
            if (!row.IsActive || row.Find<RisingRows>() is not null || !known.Add(row))
                continue;   // hidden, known, or with rows that move by themselves
            (row.Shift, row.Alpha) = (new(0, -Way), Faint);
            waiting.Add(row);
        }
    }

    private void Rise(SceneObject row)
    {
        var place = row.Position;
        float delay = SecondsToFoot * Math.Clamp(Head - place.Y / Screen.Canvas.Y, 0, 1) + SecondsToRight * Math.Clamp(0.5f + place.X / Screen.Canvas.X, 0, 1);
        delay = Math.Max(0, delay - (float)(Time.SinceStart - openedAt));
        row.ShiftTo(default, Seconds, Ease.OutCubic).Delay(delay);
        row.FadeTo(1, Seconds, Ease.OutCubic).Delay(delay);
    }
}
