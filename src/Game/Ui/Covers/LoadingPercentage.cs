using Engine;

namespace LanternBeat.Ui;

/// <summary>Creeps from 0 towards 99 % while nobody knows how long it will take.</summary>
internal sealed class LoadingPercentage
{
    private const int Most = 99;
    private const float StepSeconds = 1 / 60f;

    /// <summary>Mostly it stands, now and then it jumps.</summary>
    private static readonly int[] Steps = [0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1, 2, 3, 4, 5];

    private float untilStep;

    public int Value { get; set; }

    /// <summary>Goes on with the time, whatever the frame rate.</summary>
    public void Advance()
    {
        for (untilStep += Time.Real; untilStep >= StepSeconds; untilStep -= StepSeconds)
            if (Value < Most)
                Value = Math.Min(Most, Value + Steps[Dice.Next(Steps.Length)]);
    }
}
