using LanternBeat.Core;
using LanternBeat.Menus;

namespace LanternBeat.Gameplay;

/// <summary>A stage's changes by difficulty, easy first.</summary>
public sealed class MapDataConfigV2
{
    public List<MapConfig> difficultyConfigs = [];

    /// <summary>For the difficulty that is played. Changing it changes nothing else.</summary>
    public MapConfig GetCurrentConfig()
    {
        var difficulty = LevelController.ins.gameDifficultMode;
        var config = difficultyConfigs.Count == 0 ? new() : difficultyConfigs[Math.Clamp((int)difficulty, 0, difficultyConfigs.Count - 1)];
        return difficulty != GameDifficultMode.hell || config.enemyDamage != -1 ? config : config with
        {
            enemyDamage = GameConfig.HELL_MODE_ENEMY_DAMAGE,
            minHPRemainWhenEnemyDamage = GameConfig.HELL_MODE_ENEMY_DAMAGE_MIN_HEALTH,
            minSpeed = GameConfig.HELL_MODE_MIN_SPEED,
        };
    }
}
