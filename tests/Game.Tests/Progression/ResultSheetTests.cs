/*
 * Enters the result scene with the services started but no play, waits until it has given way to
 * the home scene, and checks that no bonus coins remain.
 */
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
        scene.Enter(SceneController.SCENE_GAME_RESULT);
        scene.WaitFor(() => Scenes.ActiveName == SceneController.SCENE_HOME);

        Assert.Equal(0, DataTransaction.Instance.coinBonus);
    }
}
