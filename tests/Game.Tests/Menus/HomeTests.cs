using Engine;
using LanternBeat.Gameplay;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Menus;

public class HomeTests
{
    [Theory]
    [InlineData(0, "tutorial")]
    [InlineData(1, "puddle-frog")]
    public void WhoeverHasNeverPlayedBeginsWithTheLesson(int plays, string song)
    {
        var play = new TestPlay("tutorial");
        Scenes.Load(SceneController.SCENE_HOME);
        play.Load(static () => Scenes.ActiveName == SceneController.SCENE_HOME);
        Preferences.SetInt("number_time_play_song", plays);

        Scenes.Root.Find<Home>()!.Play();

        play.Load(static () => GameController.THIS.Alive()?.isLevelLoaded == true, 1 / 60f);
        Assert.Equal(song, GameController.THIS!.songID);
    }
}
