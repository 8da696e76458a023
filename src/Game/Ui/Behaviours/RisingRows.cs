using Engine;

namespace LanternBeat.Ui;

/// <summary>Lets what stands on a screen rise into its place whenever it opens, from the top of the window to its foot. It can be pressed on the way.</summary>
public sealed class RisingRows : Component
{
    private const float Way = 40;
    private const float Seconds = 0.25f;
    private const float SecondsToFoot = 0.33f;
    private const float SecondsToRight = 0.06f;
    private const float Head = 0.35f;         // what lies higher, as a part of the window above its middle, begins at once
    private const float Faint = 0.02f;        // what can't be seen at all can't be pressed either
    private const int FramesToFill = 12;      // long lists make their cells in several steps

    /// <summary>What rises. Without any it is all that stands inside.</summary>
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

    // By now most lists have their cells, and nothing has been drawn yet. Where they lie is known a frame later.
    protected override void OnAfterUpdate()
    {
        if (framesLeft == 0)
            return;
        framesLeft--;
        foreach (var row in waiting)
            Rise(row);
        waiting.Clear();
        if (framesLeft == 0)
            return;
        foreach (var row in rows.Count > 0 ? rows : [.. Object.Children])
        {
            if (!row.IsActive || row.Find<RisingRows>() is not null || !known.Add(row))
                continue;   // parts of it rise by themselves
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
