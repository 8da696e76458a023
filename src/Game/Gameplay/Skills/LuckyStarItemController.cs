namespace LanternBeat.Gameplay;

/// <summary>Stars come more often to those who need them.</summary>
public sealed class LuckyStarItemController : LuckyItemController
{
    // Percent of the health.
    public int percentHp1 = 60, percentHp2 = 30;

    // Above the first, above the second, and below both, in percent.
    public int probability_hp1 = 2, probability_hp2 = 5, probability_hp3 = 10;

    public override int Probability
    {
        get
        {
            if (GameController.THIS?.healthBar is not { } bar)
                return 0;
            float percent = bar.HealthShare * 100;
            return percent > percentHp1 ? probability_hp1 : percent > percentHp2 ? probability_hp2 : probability_hp3;
        }
    }
}
