/*
 * Keeps a count of lives, fires the triggers whose ranges contain it, and starts the game over at
 * 0. Change goes through SetHP, which does nothing unless a play is running; RecoverFull and
 * OnStart skip that check. The component that started last is the one behind ins.
 */
using Engine;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>A second health that a stage can bring along, counted in lives.</summary>
[ForStages]
public sealed class PlayerHealth2 : Component
{
    private static PlayerHealth2? current;

    public int maxHealth = 20;
    public int currentHealth = 20;
    public List<PlayerHealthChange> listHealthChangeTrigger = [];

    public static PlayerHealth2? ins => current.Alive();

    private static GameController? Play => GameController.THIS;

    public void Change(int delta) => SetHP(currentHealth + delta);

    public void SetHP(int value)
    {
        if (Play?.isPlaying() != true)
            return;
        // With 3 lives, a change of -5 gives 0. The triggers fire even if the number stays the
        // same.
        currentHealth = Math.Clamp(value, 0, maxHealth);
        FireHealthTriggers();
        if (currentHealth < 1)
            Play?.PreGameOver();
    }

    public void RecoverFull()
    {
        currentHealth = maxHealth;
        FireHealthTriggers();
    }

    protected override void OnStart()
    {
        current = this;
        FireHealthTriggers();
    }

    private void FireHealthTriggers()
    {
        // Ranges may overlap: all that match fire, not just the first.
        foreach (var change in listHealthChangeTrigger)
            if (change.minHealth <= currentHealth && currentHealth <= change.maxHealth)
                change.animationTrigger?.Trigger();
    }
}

/// <summary>A trigger that fires whenever the health changes to a value in this range.</summary>
public sealed class PlayerHealthChange
{
    public int minHealth, maxHealth;
    public DoTrigger? animationTrigger;
}
