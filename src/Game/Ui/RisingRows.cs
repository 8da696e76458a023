using Engine;

namespace LanternBeat.Ui;

/// <summary>Lets what stands on a screen rise into its place, one after the other, whenever it opens. It can be pressed on the way.</summary>
public sealed class RisingRows : Component
{
    private const float Way = 40;
    private const float Seconds = 0.25f;
    private const float SecondsApart = 0.04f;
    private const float LongestWait = 0.3f;   // nobody waits for the end of a long list
    private const float Faint = 0.02f;        // what can't be seen at all can't be pressed either

    /// <summary>In the order in which they rise. Without any it is all that stands inside.</summary>
    public List<SceneObject> rows = [];

    private bool hasRisen;

    protected override void OnEnable() => hasRisen = false;

    // By now the lists have their cells, and nothing has been drawn yet.
    protected override void OnAfterUpdate()
    {
        if (hasRisen)
            return;
        hasRisen = true;
        float delay = 0;
        foreach (var row in rows.Count > 0 ? rows : [.. Object.Children])
        {
            if (!row.IsActive || row.Find<RisingRows>() is not null)
                continue;   // parts of it rise by themselves
            (row.Shift, row.Alpha) = (new(0, -Way), Faint);
            row.ShiftTo(default, Seconds, Ease.OutCubic).Delay(delay);
            row.FadeTo(1, Seconds, Ease.OutCubic).Delay(delay);
            delay = Math.Min(delay + SecondsApart, LongestWait);
        }
    }
}
