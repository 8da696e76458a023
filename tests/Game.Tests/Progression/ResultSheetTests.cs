using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Progression;

public sealed class ResultSheetTests : FreshStores
{
    /// <summary>Its sample has coins that an ad would make real.</summary>
    [Fact]
    public void WithoutAPlayThereIsNoResultToEarnFrom()
    {
        var scene = new TestScene(Assets.Folder);
        Startup.CreateServices();
        var load = Scenes.Load(SceneController.SCENE_GAME_RESULT);
        while (!load.IsDone)
            scene.Step();
        var limit = DateTime.UtcNow.AddSeconds(20);
        while (Scenes.ActiveName != SceneController.SCENE_HOME && DateTime.UtcNow < limit)
            scene.Step();

        Assert.Equal((SceneController.SCENE_HOME, 0), (Scenes.ActiveName, DataTransaction.Instance.coinBonus));
    }
}
