using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>Shows how many notes were hit with one grade.</summary>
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

    /// <param name="number">Number of hits.</param>
    /// <param name="share">Part of all notes, from 0 to 1.</param>
    /// <param name="seconds">Duration of the animation; 0 shows the numbers at once.</param>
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
