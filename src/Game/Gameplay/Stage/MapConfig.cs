namespace LanternBeat.Gameplay;

/// <summary>Values that a stage changes on one difficulty; -1 keeps a value.</summary>
public sealed record MapConfig
{
    public float enemyDamage = -1;
    public int minHPRemainWhenEnemyDamage = -1;

    /// <summary>Minimum speed of the notes as a multiple of the base speed.</summary>
    public float minSpeed = -1;

    public void ApplyTo(MapData stage)
    {
        if (enemyDamage != -1)
            stage.enemyDamage = enemyDamage;
        if (minHPRemainWhenEnemyDamage != -1)
            stage.minHPRemainWhenEnemyDamage = minHPRemainWhenEnemyDamage;
    }
}
