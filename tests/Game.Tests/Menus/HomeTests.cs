using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Progression;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Menus;

public sealed class HomeTests : IDisposable
{
    public void Dispose() => PlayerProgressStore.IsTutorialPlay = false;

    [Theory]
    [InlineData(0, GameMode.FreePlay, "Game")]
    [InlineData(0, GameMode.StoryMode, "Game")]   // the player has looked at the menus first
    [InlineData(1, GameMode.FreePlay, "ModeSelect5")]
    public void PlayBeginsWithTheLessonUntilSomebodyHasPlayedASong(int plays, GameMode seen, string scene)
    {
        var play = new TestPlay("parasol");
        LevelController.ins.SetGameMode(seen);
        Preferences.SetInt("number_time_play_song", plays);
        play.Scene.Enter(SceneController.SCENE_HOME);

        var home = Scenes.Root.Find<HomeController>()!;
        home.EnterGame();
        home.EnterGame();   // a double press is one

        play.Load(() => Scenes.ActiveName == scene && (plays > 0 || GameController.THIS?.isLevelLoaded == true), 1 / 60f);
        Assert.Equal(plays == 0 ? "tutorial" : null, GameController.THIS?.songID);
    }

    [Fact]
    public void DailyOpensTheLanternsAtOnce()
    {
        var play = new TestPlay("parasol");
        play.Scene.Enter(SceneController.SCENE_HOME);

        Scenes.Root.Find<LoginBonusController>()!.Open();
        play.Scene.Run(0.5f);

        var popup = Scenes.Root.Find<LoginBonusPopup>()!;
        var badge = Scenes.Root.Find<LoginBonusController>()!.badge!;
        Assert.True(popup.items[0].Day!.IsClaimable && badge.IsActive);
        Assert.True(PlayerProgressStore.IsLoginBonusShown);   // mode select doesn't ask again

        popup.Claim();
        Assert.False(badge.IsActive);
    }
}
