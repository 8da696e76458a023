using LanternBeat.Core;
using LanternBeat.Menus;
using Xunit;

namespace LanternBeat.Gameplay;

public class StoryTests
{
    [Fact]
    public void AStoryIsToldBeforeItsSongButNotAgainForTheNextTry()
    {
        var play = new TestPlay("parasol", mode: GameMode.StoryMode);
        int Begin(GameMode mode, string song)
        {
            LevelController.ins.StartGame(mode, song, isTryWeek: false);
            play.Reload();
            play.Load(() => play.Controller.isLevelLoaded);
            return play.Controller.startAnimations.Count;
        }

        Assert.Equal(
            [0, 2, 0, 0, 2],
            [
                Begin(GameMode.StoryMode, "parasol"), Begin(GameMode.StoryMode, "stone-lion"), Begin(GameMode.StoryMode, "stone-lion"),
                Begin(GameMode.FreePlay, "stone-lion"), Begin(GameMode.StoryMode, "stone-lion"),
            ]);
    }
}
