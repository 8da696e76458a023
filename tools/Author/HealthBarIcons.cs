using Engine;
using LanternBeat;
using LanternBeat.Characters;

namespace Author;

/// <summary>Takes a picture of every health bar as it looks in a play, for the list from which players choose one.</summary>
public static class HealthBarIcons
{
    private const string Bars = "HealthBars/HealthBarResourceCollection";
    private const int Width = 1080, Height = 1920;
    private const float Frame = 1 / 60f;
    private const float Share = 0.85f;   // scale at which a whole bar fits into the picture

    /// <returns>Number of pictures.</returns>
    public static int Take(string assets, string folder)
    {
        if (!File.Exists(Path.Combine(assets, Bars + ".json")))
            throw new FormatException($"{assets} isn't the folder assets: it has no {Bars}.json");
        Resources.Open(assets);
        var bars = Resources.Load<HealthBarCollection>(Bars)!;
        using var surface = new CpuSurface(Width, Height);
        Startup.CreateServices();
        var game = new GameRunner(surface);
        var stage = new SceneObject("Bars", Scenes.Root) { LocalScale = new(Share) };
        stage.Add<Canvas>();
        var tool = stage.Add<CustomObjectCollectionManagerTool>(t => t.listHealthBars = bars);
        var run = tool.MakeListHealthBarAvatar(folder);
        while (!run.IsDone)
        {
            game.Step(Frame);
            game.Draw();
            game.Finish();
        }

        GameRunner.End();
        return tool.Count == bars.Collection.Count ? tool.Count
            : throw new FormatException($"{bars.Collection.Count - tool.Count} of {bars.Collection.Count} health bars have no picture");
    }
}
