using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Values that a stage changes for each difficulty, starting with easy.</summary>
public sealed class MapDataConfigV2
{
    public List<MapConfig> difficultyConfigs = [];

    /// <summary>Returns the values for the current difficulty. On hell, stages without values of their own get those of the game.</summary>
    public MapConfig GetCurrentConfig()
    {
        var difficulty = PlaySetup.Current.Difficulty;
        var config = difficultyConfigs.Count == 0 ? new() : difficultyConfigs[Math.Clamp((int)difficulty, 0, difficultyConfigs.Count - 1)];
        return difficulty != GameDifficultMode.hell || config.enemyDamage != -1 ? config : config with
        {
            enemyDamage = GameConfig.HELL_MODE_ENEMY_DAMAGE,
            minHPRemainWhenEnemyDamage = GameConfig.HELL_MODE_ENEMY_DAMAGE_MIN_HEALTH,
            minSpeed = GameConfig.HELL_MODE_MIN_SPEED,
        };
    }
}
