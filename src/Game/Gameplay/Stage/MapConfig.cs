namespace LanternBeat.Gameplay;

/// <summary>What a stage changes at one difficulty; -1 leaves it.</summary>
public sealed record MapConfig
{
    public float enemyDamage = -1;
    public int minHPRemainWhenEnemyDamage = -1;

    /// <summary>In base speeds.</summary>
    public float minSpeed = -1;

    public void ApplyTo(MapData stage)
    {
        if (enemyDamage != -1)
            stage.enemyDamage = enemyDamage;
        if (minHPRemainWhenEnemyDamage != -1)
            stage.minHPRemainWhenEnemyDamage = minHPRemainWhenEnemyDamage;
    }
}
