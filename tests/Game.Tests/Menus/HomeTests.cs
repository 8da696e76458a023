using Engine;
using LanternBeat.Ads;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Progression;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Menus;

public sealed class HomeTests : IDisposable
{
    public void Dispose()
    {
        PlayerProgressStore.IsTutorialPlay = HomeController.HasIntro = false;
        AdsManager.Network = new FestivalAds();
    }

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
    public void NewPlayersSeeTheFilmOnceAndAnyKeyEndsIt()
    {
        var play = new TestPlay("parasol");
        HomeController.HasIntro = true;
        Assert.True(Open(plays: 1).IsActive);

        var menu = Open(plays: 0);
        play.Scene.WaitFor(() => GameIntroController.ins!.IsPlaying || menu.IsActive, 0.001f);
        if (menu.IsActive)
            return;   // ffmpeg is missing

        play.Scene.Strike(Key.Enter);
        Assert.Equal((true, false), (menu.IsActive, GameIntroController.ins!.IsPlaying));
        play.Scene.Run(0.5f);
        Assert.Equal(SceneController.SCENE_HOME, Scenes.ActiveName);   // the key has pressed nothing else
        Assert.True(Open(plays: 0).IsActive);

        SceneObject Open(int plays)
        {
            Preferences.SetInt("number_time_play_song", plays);
            PlayerProgressStore.IsFirstHomeVisit = true;
            play.Scene.Enter(SceneController.SCENE_HOME);
            return Scenes.Root.Find<HomeController>()!.menu;
        }
    }

    /// <summary>The ad never arrives here.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void PlayWaitsAMomentForAnOpeningAdWhereThereIsOne(bool isOffered)
    {
        AdsManager.Network = new SilentNetwork(isOffered);
        var play = new TestPlay("parasol");
        Preferences.SetInt("number_time_play_song", 1);
        Preferences.SetInt("number_time_play_game", GameConfig.NUMBER_TIME_PLAY_GAME_CAN_SHOW_OPEN_ADS);
        PlayerProgressStore.IsFirstHomeVisit = true;
        play.Scene.Enter(SceneController.SCENE_HOME, frame: 0);

        Scenes.Root.Find<HomeController>()!.EnterGame();
        play.Scene.Run(0.5f);
        Assert.Equal(isOffered, Scenes.ActiveName == SceneController.SCENE_HOME && !SceneLoading.IsShown);

        play.Load(() => Scenes.ActiveName == SceneController.SCENE_MODE_SELECT, 1 / 60f);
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

    private sealed class SilentNetwork(bool offers) : IAdNetwork
    {
        public bool Offers(AdKind kind) => offers;

        public void Request(AdKind kind, string unit, Action<string?> onDone) { }
    }
}
