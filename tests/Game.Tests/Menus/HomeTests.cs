using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Menus;

public sealed class HomeTests : IDisposable
{
    public void Dispose() => PlayerProgressStore.IsTutorialPlay = false;

    [Theory]
    [InlineData(0, "Game")]
    [InlineData(1, "ModeSelect5")]
    public void PlayBeginsWithTheLessonUntilSomebodyHasPlayedASong(int plays, string scene)
    {
        var play = new TestPlay("parasol");
        Preferences.SetInt("number_time_play_song", plays);
        play.Scene.Enter(SceneController.SCENE_HOME);

        var home = Scenes.Root.Find<HomeController>()!;
        home.EnterGame();
        home.EnterGame();   // a double press is one

        play.Load(() => Scenes.ActiveName == scene && (plays > 0 || GameController.THIS?.isLevelLoaded == true), 1 / 60f);
        Assert.Equal(plays == 0 ? "tutorial" : null, GameController.THIS?.songID);
    }
}
