using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>How often one grade was hit.</summary>
public sealed class GradeRow : Component
{
    private const float Stamp = 0.07f;

    public Text count;
    public Image bar;

    public void Clear()
    {
        Object.Alpha = 0;
        bar.fill = 0;
        count.CountTo(0, 0);
    }

    /// <param name="number">Of hits.</param>
    /// <param name="share">Of all notes.</param>
    /// <param name="seconds">0 simply shows it.</param>
    public void Show(int number, float share, float seconds)
    {
        Object.Alpha = 1;
        count.CountTo(number, seconds);
        bar.FillTo(share, seconds);
        if (seconds == 0)
            return;
        Object.PunchScale(Stamp, seconds, vibrato: 2);
        AudioManager2.Instance.PlaySFX("count-tick");
    }
}
