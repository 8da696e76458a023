using Engine;

namespace LanternBeat.Ui;

/// <summary>Lets what stands below each other rise into its place, row after row, when a screen opens.</summary>
public sealed class RisingRows : Component
{
    private const float Way = 40;
    private const float Seconds = 0.25f;
    private const float SecondsApart = 0.04f;

    private bool hasRisen;

    // By now the lists have their cells, and nothing has been drawn yet.
    protected override void OnAfterUpdate()
    {
        if (hasRisen)
            return;
        hasRisen = true;
        float delay = 0;
        foreach (var row in Object.Children)
        {
            if (!row.IsActive)
                continue;
            (row.Shift, row.Alpha) = (new(0, -Way), 0);
            row.ShiftTo(default, Seconds, Ease.OutCubic).Delay(delay);
            row.FadeTo(1, Seconds, Ease.OutCubic).Delay(delay);
            delay += SecondsApart;
        }
    }
}
