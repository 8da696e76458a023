namespace LanternBeat.Gameplay;

/// <summary>A stage's changes by difficulty, easy first.</summary>
public sealed class MapDataConfigV2
{
    public List<MapConfig> difficultyConfigs = [];

    public MapConfig GetCurrentConfig() => new();
}
