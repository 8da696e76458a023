using Engine;

namespace LanternBeat.Gameplay;

/// <summary>The health that both sides fight for.</summary>
public class HealthBar : Component, IHealingSkillObject
{
    public float currentHealth = 30;
    public float MAX_HEALTH;
    public float healthIncreaseRatio = 1;

    /// <summary>Health has reached zero.</summary>
    public SceneEvent onDie = new();

    /// <summary>Sets up for a play.</summary>
    public void Reset(MapData stage) { }

    /// <summary>Sets up a preview.</summary>
    public void Init() { }

    public void Copy(HealthBar other) { }

    /// <param name="amount">Negative ones heal.</param>
    /// <param name="floor">Below this, damage does nothing.</param>
    public virtual void Decrease(float amount, int floor) { }

    public virtual void Decrease(float amount) { }

    public virtual void Increase(int amount) { }

    public virtual void RefillHealth(int percent) { }

    public void RefillFull() { }

    public void SetMaxHealth(float max) { }

    public void SetPlayerHealth(float health) { }

    public void ChangeHealthIncreaseRatio(float ratio) { }

    public void ResetHealthIncreaseRatio() { }

    /// <summary>Shows what has changed.</summary>
    public virtual void UpdateBar(bool flag) { }
}
