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
    [InlineData(0, "tutorial", "tutorial")]
    [InlineData(1, "tutorial", "puddle-frog")]
    [InlineData(1, "parasol", "stone-lion")]   // one between them is still to be bought
    public void PlayBeginsWithTheLessonAndGoesOnWithTheNextOpenSong(int plays, string before, string song)
    {
        var play = new TestPlay(before);
        play.Scene.Enter(SceneController.SCENE_HOME, frame: 0);
        Preferences.SetInt("number_time_play_song", plays);

        Scenes.Root.Find<Home>()!.Play();

        play.Load(static () => GameController.THIS?.isLevelLoaded == true, 1 / 60f);
        Assert.Equal(song, GameController.THIS!.songID);
    }
}
