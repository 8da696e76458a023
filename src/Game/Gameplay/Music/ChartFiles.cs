using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Finds the chart of a song in its stage, among the downloaded charts or among the assets.</summary>
internal static class ChartFiles
{
    /// <summary>Returns the tutorial's chart if there is none for the song, and null if even that is missing.</summary>
    public static string? Find(string chartName, MapData? stage) =>
        OfStage(stage) ?? Downloaded(chartName) ?? Packed(chartName);

    private static string? OfStage(MapData? stage)
    {
        if (stage is not { noteDatas.Count: > 0 })
            return null;
        int difficulty = (int)PlaySetup.Current.Difficulty;
        return stage.noteDatas[Math.Clamp(difficulty, 0, stage.noteDatas.Count - 1)]?.Text;
    }

    private static string? Downloaded(string chartName)
    {
        // Names may come from a downloaded catalogue, so they can't be trusted.
        if (chartName.Contains('/', StringComparison.Ordinal) || DataFiles.PathOf(chartName + ".json") is not { } path)
            return null;
        var files = DataStores.Instance.FileStore;
        return files.FileExists(path) ? files.ReadText(path) : null;
    }

    private static string? Packed(string chartName)
    {
        string folder = PlaySetup.Current.Mode == GameMode.CharacterTest ? "LevelCharacterTest/" : "Level/";
        if (Resources.Load<TextAsset>(folder + chartName) is { } chart)
            return chart.Text;
        Log.Error("Chart not found: " + chartName);
        return Resources.Load<TextAsset>("Level/tutorial")?.Text;
    }
}
