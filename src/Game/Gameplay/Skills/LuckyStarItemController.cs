namespace LanternBeat.Gameplay;

/// <summary>Creates lucky stars, more often the less health the player has.</summary>
public sealed class LuckyStarItemController : LuckyItemController
{
    // Thresholds in percent of the health.
    public int percentHp1 = 60, percentHp2 = 30;

    // Chances in percent: above the first threshold, above the second, and below both.
    public int probability_hp1 = 2, probability_hp2 = 5, probability_hp3 = 10;

    public override int Probability
    {
        get
        {
            if (GameController.THIS?.healthBar is not { } bar)
                return 0;
            float percent = bar.currentHealth * 100 / bar.MAX_HEALTH;   // multiplied first, since a share of 0.6 would become a little more than 60
            return percent > percentHp1 ? probability_hp1 : percent > percentHp2 ? probability_hp2 : probability_hp3;
        }
    }
}
