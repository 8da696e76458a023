using System.Numerics;
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>The health that both sides fight for. At zero the play is lost.</summary>
[ForStages]
public partial class HealthBar : Component, IHealingSkillObject
{
    // Half full like at the start of a play, since stages read the health before the bar is prepared.
    public float currentHealth = 30;
    public float MAX_HEALTH = 60;

    /// <summary>Factor on everything that heals.</summary>
    public float healthIncreaseRatio = 1;

    /// <summary>Raised when the health has reached zero.</summary>
    public SceneEvent onDie = new();

    /// <summary>Marks the place of the time bar; null leaves the bar where it is.</summary>
    public SceneObject? timeBarTransformPosition;

    public Vector3 timeBarPosition { get; private set; }

    /// <summary>Share of the maximum health, from 0 to 1.</summary>
    public float HealthShare => MAX_HEALTH > 0 ? currentHealth / MAX_HEALTH : 0;

    private static GameController? Play => GameController.THIS;

    /// <summary>Prepares the bar for a play, which starts with half of the maximum health.</summary>
    public void Reset(MapData stage)
    {
        float most = Play is { maxHealth: > 0 } play ? play.maxHealth : stage.maxHealth >= 1 ? stage.maxHealth : GameConfig.MAX_HEALTH;
        MAX_HEALTH = most * GameSessionFlags.GetHealthRate();
        currentHealth = MAX_HEALTH / 2;
        stage.CurrentMyPlayer?.PrepareCharacterIcon();
        stage.CurrentOpPlayer?.PrepareCharacterIcon();
        stage.CurrentCompanionPlayer?.PrepareCharacterIcon();
        Tell(true);
    }

    /// <summary>Prepares the bar for a preview.</summary>
    public void Init()
    {
        MAX_HEALTH = GameConfig.MAX_HEALTH;
        currentHealth = MAX_HEALTH / 2;
        UpdateBar(true);
    }

    public void Copy(HealthBar other)
    {
        (currentHealth, MAX_HEALTH) = (other.currentHealth, other.MAX_HEALTH);
        UpdateBar(true);
    }

    /// <param name="amount">Negative values heal.</param>
    /// <param name="floor">Damage doesn't lower the health below this value.</param>
    public virtual void Decrease(float amount, int floor) => Lose(amount, Math.Min((int)currentHealth, floor));

    public virtual void Decrease(float amount) => Lose(amount, least: 0);

    public virtual void Increase(int amount) => SetHealth(currentHealth + healthIncreaseRatio * amount);

    /// <param name="percent">Percent of the maximum health.</param>
    public virtual void RefillHealth(int percent)
    {
        Log.Info("REFILL HEALTH");
        Increase((int)(MAX_HEALTH * percent / 100));
    }

    public void RefillFull() => SetHealth(MAX_HEALTH, flag: true);

    public void SetMaxHealth(float max)
    {
        MAX_HEALTH = Math.Max(0, max);
        currentHealth = Math.Clamp(currentHealth, 0, MAX_HEALTH);
        UpdateBar(true);
    }

    public void SetPlayerHealth(float health) => SetHealth(health);

    public void ChangeHealthIncreaseRatio(float ratio) => healthIncreaseRatio = ratio;

    public void ResetHealthIncreaseRatio() => healthIncreaseRatio = GameConfig.HEALTH_INCREASE_AMOUNT;

    private void Lose(float amount, float least)
    {
        SetHealth(Math.Max(currentHealth - amount, least));
        if (currentHealth <= 0)
            onDie.Invoke();
    }

    private void SetHealth(float health, bool flag = false)
    {
        currentHealth = Math.Clamp(health, 0, MAX_HEALTH);
        Tell(flag);
    }

    private void Tell(bool flag)
    {
        UpdateBar(flag);
        Play?.OnUpdateHealthBar();
    }
}
