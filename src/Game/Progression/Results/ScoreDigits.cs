using Engine;

namespace LanternBeat.Progression;

/// <summary>Shows a score with ten digits. Leading zeros are dim.</summary>
public sealed class ScoreDigits : Component
{
    private const string Zeros = "0000000000";

    public Text zeros;
    public Text digits;

    private int from, to;

    /// <param name="before">Score to start from.</param>
    /// <param name="seconds">Duration of the count; 0 shows the score at once.</param>
    public void CountTo(int before, int score, float seconds)
    {
        (from, to) = (before, score);
        this.Tween(seconds, Ease.OutQuad, static (me, t) => me.Show(me.from + (int)((me.to - me.from) * (double)t)), static me => me.Show(me.to), nameof(CountTo));
    }

    private void Show(int score)
    {
        digits.Set($"{score}");
        zeros.Set(Zeros[Math.Min(digits.Length, Zeros.Length)..]);
    }
}
