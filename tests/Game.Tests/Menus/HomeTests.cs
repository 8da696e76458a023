/*
 * Follows players from the home screen into the game: the first lesson, the nightfall for
 * newcomers, the opening ad, the lanterns and the daily bonus. Most tests build a TestPlay, write
 * the preferences that home reads, and only then enter the home scene, since its behaviour depends
 * on them. Flags and the ad network are static, so Dispose resets them after each test.
 */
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

        // The lesson also has to load its level before its song can be asked for. With a song
        // played, the menu is enough, and GameController.THIS is then null.
        play.Load(() => Scenes.ActiveName == scene && (plays > 0 || GameController.THIS?.isLevelLoaded == true), 1 / 60f);
        Assert.Equal(plays == 0 ? "tutorial" : null, GameController.THIS?.songID);

        GameController.THIS?.GoToHome();   // as from the sheet that opens when the player looks at another window
        // Leaving the lesson leads to the choice of modes and ends the tutorial state. After the
        // menu path this is already so, and the call above does nothing.
        play.Load(() => Scenes.ActiveName == "ModeSelect5", 1 / 60f);
        Assert.False(PlayerProgressStore.IsTutorialPlay);
    }

    /// <summary>The night falls once, until it is over or a key is pressed, and leaves everything as other players see it.</summary>
    [Theory]
    [InlineData(0.1f)]
    [InlineData(5)]
    [InlineData(10.5f)]
    public void NewPlayersSeeNightFallOnce(float pressed)
    {
        var play = new TestPlay("parasol");
        HomeController.HasIntro = true;
        var menu = Open(plays: 0);
        play.Scene.Run(pressed);
        // The night takes about ten seconds: at 0.1 and 5 the menu is still hidden and a key must
        // end it, at 10.5 it has come by itself.
        Assert.Equal(pressed > 10, menu.IsActive);
        if (!menu.IsActive)
            play.Scene.Strike(Key.Enter);
        Assert.True(menu.IsActive);
        // Fills up to 11 seconds in each case, as 5 + 6 or 10.5 + 0.5, so that the comparison
        // below is made at a like moment.
        play.Scene.Run(11 - pressed);
        Assert.Equal(SceneController.SCENE_HOME, Scenes.ActiveName);   // the key has pressed nothing else
        // Look is lazy, so the list must be filled now, before Open replaces the scene.
        var left = Look(menu.Parent!).ToList();

        // The night doesn't fall again, although Open marks the visit as a first one and no song
        // has been played.
        Assert.True(Open(plays: 0).IsActive);
        Assert.True(Open(plays: 1).IsActive);
        play.Scene.Run(11);
        Assert.Equal(Look(Scenes.Root.Find<HomeController>()!.Object), left);

        SceneObject Open(int plays)
        {
            Sounds.Music.Stop();
            Preferences.SetInt("number_time_play_song", plays);
            PlayerProgressStore.IsFirstHomeVisit = true;
            play.Scene.Enter(SceneController.SCENE_HOME);
            return Scenes.Root.Find<HomeController>()!.menu;
        }

        // Lanterns, lights and the greeting in the menu move on their own.
        static IEnumerable<string> Look(SceneObject o) => o.Children.Where(static part => part.Name != "TitleLight")
            .SelectMany(part => Look(part).Where(_ => part.Name is not ("Sky" or "Menu"))
                .Prepend($"{part} {part.Shift} {part.LocalScale} {MathF.Abs(part.LocalRotation.Z)} {part.Alpha} {part.Tint} {part.Get<Image>()?.wash}"));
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
        // Just enough games for an opening ad to be allowed.
        Preferences.SetInt("number_time_play_game", GameConfig.NUMBER_TIME_PLAY_GAME_CAN_SHOW_OPEN_ADS);
        PlayerProgressStore.IsFirstHomeVisit = true;
        play.Scene.Enter(SceneController.SCENE_HOME, frame: 0);

        Scenes.Root.Find<HomeController>()!.EnterGame();
        play.Scene.Run(0.5f);
        // With an ad on offer, home still waits after half a second. Without one, the player is
        // already on the way.
        Assert.Equal(isOffered, Scenes.ActiveName == SceneController.SCENE_HOME && !SceneLoading.IsShown);

        play.Load(() => Scenes.ActiveName == SceneController.SCENE_MODE_SELECT, 1 / 60f);
    }

    [Fact]
    public void LanternsStillRiseInEveryFrameWhenTheGameHasBeenOpenForDays()
    {
        var scene = new TestScene(Assets.Folder);
        scene.Enter(SceneController.SCENE_HOME);
        // Nine days are 777,600 seconds, where neighbouring float values lie 0.0625 apart. A frame
        // of 1/60 second would vanish in a float, and the lanterns would stand still and then
        // jump.
        typeof(Time).GetProperty(nameof(Time.SinceStart))!.SetValue(null, TimeSpan.FromDays(9).TotalSeconds);   // a frame that long would take minutes, as its sound is mixed
        var near = Scenes.Root.Find<SkyLanterns>()!.Object.Children[0];
        var heights = new HashSet<float>();
        for (int frame = 0; frame < 10; frame++)
        {
            scene.Step();
            heights.Add(near.Shift.Y);
        }

        // The set drops equal heights, so ten means that no two frames showed the same one.
        Assert.Equal(10, heights.Count);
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
        // Claiming the day puts out the badge that called for it.
        Assert.False(badge.IsActive);
    }

    private sealed class SilentNetwork(bool offers) : IAdNetwork
    {
        public bool Offers(AdKind kind) => offers;

        /// <summary>
        /// Never calls onDone, so home has to stop waiting on its own.
        /// </summary>
        public void Request(AdKind kind, string unit, Action<string?> onDone) { }
    }
}
