using Engine;

namespace LanternBeat.Ui;

/// <summary>A percentage for waits of unknown length. It rises from 0 to 99 at random.</summary>
internal sealed class LoadingPercentage
{
    private const int MaxValue = 99;
    private const float StepSeconds = 1 / 60f;

    /// <summary>Each step is drawn from these: mostly none, sometimes a jump.</summary>
    private static readonly int[] Steps = [0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1, 2, 3, 4, 5];

    private float untilStep;

    public int Value { get; set; }

    /// <summary>Call this every frame. The frame rate makes no difference.</summary>
    public void Advance()
    {
        for (untilStep += Time.Real; untilStep >= StepSeconds; untilStep -= StepSeconds)
            if (Value < MaxValue)
                Value = Math.Min(MaxValue, Value + Steps[Dice.Next(Steps.Length)]);
    }
}
