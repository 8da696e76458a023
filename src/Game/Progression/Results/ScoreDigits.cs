using Engine;

namespace LanternBeat.Progression;

/// <summary>A score in ten digits; those that aren't needed are dim.</summary>
public sealed class ScoreDigits : Component
{
    private const string Zeros = "0000000000";

    public Text zeros;
    public Text digits;

    private int from, to;

    /// <param name="before">Where it begins.</param>
    /// <param name="score">Where it ends.</param>
    /// <param name="seconds">0 simply shows it.</param>
    public void CountTo(int before, int score, float seconds)
    {
        (from, to) = (before, score);
        this.Tween(seconds, Ease.OutQuad, static (me, t) => me.Show(me.from + (int)((me.to - me.from) * (double)t)), static me => me.Show(me.to));
    }

    private void Show(int score)
    {
        digits.Set($"{score}");
        zeros.Set(Zeros[Math.Min(digits.Length, Zeros.Length)..]);
    }
}
