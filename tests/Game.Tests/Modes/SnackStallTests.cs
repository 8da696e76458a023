/*
 * Plays the food stall mode from its opening video to its result. Clicking a plate starts its
 * song, finishing the song leaves a snack on the plate, and a second click eats the snack for
 * health. A test first calls Open, which prepares the level controller, the songs and the scene,
 * and then drives the stall with Play, Eat and Until. Stall reads the running controller from a
 * static field, so it can't be used before Open. The length of songs and the autoplay flag are
 * static too and outlive a test unless Dispose puts them back.
 */
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Progression;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Modes;

public sealed class SnackStallTests : IDisposable
{
    private const float Frame = 1 / 60f;

    /// <summary>
    /// xUnit makes a new instance for each test, so this is read before Open shortens the songs to
    /// 4 s. Dispose restores it, and a test that needs songs of full length takes it from here.
    /// </summary>
    private readonly float usualSeconds = GameConfig.TIME_FOOD_SONG;

    private TestScene scene = null!;

    private static FoodGameController Stall => (FoodGameController)GameController.THIS!;

    /// <summary>
    /// Runs after each test, also after one that failed halfway. Without it the next test class
    /// would get songs of 4 s, or a game that plays itself.
    /// </summary>
    public void Dispose()
    {
        GameConfig.TIME_FOOD_SONG = usualSeconds;
        AutoPlaySkill.TRIGGERED_AUTO_PLAY = false;
    }

    /// <summary>
    /// Plates are played in the order 0, 1 and eaten in the order 1, 0, so a snack whose worth
    /// depended on the order would show.
    /// </summary>
    [Fact]
    public void SnacksKeepWhatTheyAreWorthInWhateverOrderTheyAreEaten()
    {
        Open(static songs => songs);
        var eaten = new Eaten();
        GameActivityCenter.Instance.Register(eaten);
        Play(0);
        Play(1);
        Assert.Equal([1, 3], Stall.disks.Take(2).Select(static disk => disk.food!.health));
        Assert.Equal(50, Stall.healthBar.currentHealth);   // hits give none
        Assert.Equal(GameDifficultMode.normal, Stall.disks[0].difficulty);   // of the song that waits below the snack

        Eat(1);
        Assert.Equal(53, Stall.healthBar.currentHealth);
        Eat(0);
        // 50 + 3 from plate 1 makes 53, and + 1 from plate 0 makes 54. Both plates count as won
        // and as eaten.
        Assert.Equal((54, 2, 2), (Stall.healthBar.currentHealth, DataTransaction.Instance.totalDisk, Stall.platesWon));
        Assert.Equal((2, 2), (eaten.Count, PlayerProgressStore.GetHighScore(GameMode.Food, "disk")));

        // The result shows how much was eaten, and the menus have the player's own difficulty again.
        Stall.GoToHome();
        Until(static () => Scenes.ActiveName == "GameResultFood");
        // The name of the scene can change before its controller has set the static field, so both
        // are awaited before the button is used.
        Until(static () => GameResultSceneController.ins is not null);
        GameResultSceneController.ins.OnBtnHomeClick();
        Until(static () => Scenes.ActiveName == SceneController.SCENE_MODE_SELECT);
        // Open chose hell, but the song on plate 0 was a normal one. The stall's own choice must
        // not stay behind in the setup.
        Assert.Equal(GameDifficultMode.hell, PlaySetup.Current.Difficulty);
    }

    [Fact]
    public void OnlyMistakesCostHealthAndOneIsLikeAnother()
    {
        Open(static songs => songs);
        Stall.disks[2].OnClick();   // a hard one
        // Nobody plays here, so notes are missed one after another. Health must fall by exactly
        // one for each: after 4 misses it is 46.
        Until(static () => Stall.missCount > 3);
        Assert.Equal(50 - Stall.missCount, Stall.healthBar.currentHealth);

        // While a song runs, another plate must not open.
        Stall.OnDiskClick(Stall.disks[0]);
        Assert.False(Stall.disks[0].isOpen);

        // With one health left, the next miss ends the run. The closing video comes first and the
        // replay screen after it, and only then is the revival tried.
        Stall.healthBar.SetPlayerHealth(1);
        Until(static () => Stall.videoPlayerEndGame.IsActive);
        Until(static () => Stall.gameUI.gReplayScreen!.IsActive);
        Stall.Revival(half: true);
        Assert.Equal(15, Stall.healthBar.currentHealth);
    }

    /// <summary>Nobody would see or hear them here.</summary>
    [Fact]
    public void ChosenStageAndMusicWaitForTheNextPlay()
    {
        Open(static songs => songs);
        string[] choices = ["MAP-InUseCharacter", "SONG-InUseCharacter"];
        foreach (string choice in choices)
            Preferences.SetString(choice, "stone-lion");

        Play(0);

        // Both choices must still be stored after a song was played, so that another mode can use
        // them.
        Assert.All(choices, static choice => Assert.True(Preferences.Has(choice)));
        Assert.NotEqual(0, PlayerProgressStore.GetHighScore(GameMode.Food, PlayerProgressStore.RunScoreId));
    }

    /// <summary>
    /// Two plates are played in a row because the countdown belongs to the map data, which must
    /// have it for the second song as well as for the first.
    /// </summary>
    [Fact]
    public void EverySongHasTheChosenCountdown()
    {
        Open(static songs => songs);
        Preferences.SetString("countdown-InUseCharacter", "boats");
        foreach (int plate in new[] { 0, 1 })
        {
            Stall.disks[plate].OnClick();
            Until(static () => Stall.isPlaying());
            Assert.NotNull(Stall.mapData!.introAsset);
            // Autoplay begins only after the countdown was checked. It brings the song to its end,
            // which puts the snack on the plate and frees the stall for the next one.
            Stall.AutoPlay();
            Until(() => Stall.disks[plate].hasFood);
        }
    }

    [Fact]
    public void AfterADuelSideBySideAnUprightWindowHasTheUprightStall()
    {
        Open(static songs => songs);
        // This setup is what a wide duel leaves behind. The menu must choose the scene by the
        // window and not take over IsWide.
        PlaySetup.Current = new("goldfish") { Mode = GameMode.TwoDornel, IsWide = true };
        scene.Enter(SceneNames.ModeSelect);
        ModeSelectController.ins!.OnClickFoodMode();
        Assert.Equal("GameFood", PlaySetup.Current.Scene);
    }

    /// <summary>Half a minute of a song can end before its chart zooms out again.</summary>
    [Fact]
    public void TheCounterIsInViewAgainAfterASongThatWasZoomed()
    {
        Open(static songs => songs);
        float usual = Stall.mapCamera.Zoom;
        Stall.disks[0].OnClick();
        Until(static () => Stall.isPlaying());
        // A duration of 0 applies the zoom at once, and the factor multiplies the usual zoom,
        // hence 2 * usual below.
        Stall.stageCamera.Zoom(2, 0, Ease.Linear);
        Assert.Equal(2 * usual, Stall.mapCamera.Zoom, 0.01f);

        // Ends the song while it is still zoomed in, so the usual zoom can come back only if the
        // stall itself restores it.
        Stall.EndSong();
        Until(static () => Stall.disks[0].hasFood);
        Assert.Equal(usual, Stall.mapCamera.Zoom, 0.01f);
    }

    /// <summary>
    /// With a single song, plates have to share it. Winning counts plates and not different songs,
    /// so plates 0 and 3 make 2.
    /// </summary>
    [Fact]
    public void OneSongIsEnough()
    {
        Open(static songs => songs.FindAll(static song => song.id == "goldfish"));
        Assert.All(Stall.disks, static disk => Assert.Equal("goldfish", disk.song!.id));
        Play(0);
        Assert.Equal("", Stall.timeBar!.txtTimeLeft!.Written);   // the next song doesn't begin with the time of this one
        Play(3);
        Assert.Equal(2, Stall.platesWon);
    }

    /// <summary>The counter of the stall is above the line.</summary>
    [Fact]
    public void TheTapLineStaysLow()
    {
        Open(static songs => songs);
        // The same value raises the line in the sound check, but here it has to be ignored.
        Settings.TapAreaPositionSetting = 2;
        Stall.TakeSettings();
        Assert.Equal(GameConfig.LINE_POS_Y_LOW, Stall.tapAreaPositionY);
    }

    /// <summary>The song uses only two thirds of its music. A part chosen at random must not go beyond its end.</summary>
    [Fact]
    public void APlateHidesNothingThatComesAfterItsSong()
    {
        Open(static songs => songs.FindAll(static song => song.id == "night-shift_moon"));
        // Open has set 4 s, too short for a part to reach the end of the song. The usual length
        // must be back before the click, as the part is cut when the song is loaded.
        GameConfig.TIME_FOOD_SONG = usualSeconds;
        // Open seeds the dice as well, so this has to come after it to decide which part is drawn.
        Dice.Seed(8);
        Stall.disks[0].OnClick();
        Until(static () => Stall.isPlaying());

        var (song, notes) = (Stall.musicController.currentSong, Stall.musicController.levelData.boxes);
        var first = notes.Find(note => note.start_time >= song.startTime)!;
        Assert.InRange(song.startTime, 25, 40);
        Assert.Equal(64, song.endTime);
        Assert.InRange(first.start_time - song.startTime, 0, 1);
        Until(() => first.isGenerate && Stall.noteMaker.generatedNoteCount > 0);
        // The index points behind the last note taken. If the part begins with note 40, it is 41
        // now, so the notes before the part were stepped over and not played.
        Assert.Equal(notes.IndexOf(first) + 1, Stall.musicController.currentNoteIndex);
    }

    /// <summary>
    /// With an empty list the click must leave the plate as it was, choose no current plate and
    /// tell the player with a toast.
    /// </summary>
    [Fact]
    public void WithoutSongsPlatesStayClosed()
    {
        Open(static songs => []);
        Stall.disks[0].OnClick();
        Assert.Equal((true, null), (Stall.disks[0].canOpen, Stall.currentDisk));
        Assert.NotNull(Scenes.Permanent.Find<Toast>());
    }

    [Fact]
    public void APlateThatCantBeServedIsDealtAnew()
    {
        Open(static songs => songs);
        var plate = Stall.disks[0];
        // No map has this id, so loading must fail. The plate is locked from the click until
        // another song has been dealt to it, and can then be played as usual.
        plate.song = new() { id = "nowhere", songName = "Nowhere" };
        plate.OnClick();
        Assert.False(plate.canOpen);
        Until(() => plate.canOpen);
        Assert.NotEqual("nowhere", plate.song!.id);
        Play(0);
        Assert.True(plate.hasFood);
    }

    /// <param name="choose">The songs that can be played without a connection.</param>
    private void Open(Func<List<Song>, List<Song>> choose)
    {
        // The seed has to be set before the scene deals the songs to the plates, or each run would
        // get other plates.
        Dice.Seed(3);
        GameConfig.TIME_FOOD_SONG = 4;
        Preferences.Close();
        scene = new(Assets.Folder);
        new SceneObject("LevelController", Scenes.Permanent).Add<LevelController>();
        LevelController.ins.gameDifficultMode = GameDifficultMode.hell;
        string stall = LevelController.ins.Begin(PlaySetup.Current.ForSong("goldfish") with { Mode = GameMode.Food });
        // Begin comes first because the list is read from songData after it. The chosen songs must
        // be in place before the scene is entered, since the plates are filled from them.
        LevelController.ins.songData = new() { listSong = choose(LevelController.ins.songData!.listSong) };
        scene.Enter(stall, frame: 0);
        // The opening video has to be running before it can be skipped. After that the stall
        // accepts clicks.
        Until(static () => Stall.videoPlayerEnter.IsActive);
        Stall.SkipAnimation();
        Assert.True(Stall.isReadyToStart);
    }

    /// <summary>
    /// Needs a plate without a snack, because the same click would eat one. Autoplay is on before
    /// the click so that no note is missed, and off afterwards so that it doesn't play what the
    /// test does next.
    /// </summary>
    private void Play(int plate)
    {
        Stall.AutoPlay();
        Stall.disks[plate].OnClick();
        Until(() => Stall.disks[plate].hasFood);
        Stall.StopAutoPlay();
    }

    /// <summary>
    /// Needs a plate whose song was finished. Returns when the stall takes clicks again, by which
    /// time the health has been added.
    /// </summary>
    private void Eat(int plate)
    {
        Stall.disks[plate].OnClick();
        Until(static () => Stall.isReadyToStart);
    }

    /// <summary>Workers load songs in real time.</summary>
    private void Until(Func<bool> isSo) => scene.WaitFor(isSo, Frame);

    [HandlesActivity(typeof(ActionEventActivity))]
    private sealed class Eaten : IGameActivityHandler
    {
        public string Id => nameof(Eaten);

        public int Count { get; private set; }

        /// <summary>
        /// The attribute on the class names the activity it is registered for, which is why the
        /// cast holds. Events with another id add nothing.
        /// </summary>
        public void Handle(IGameActivity activity) => Count += ((ActionEventActivity)activity).ActionEvent.eventId == "snack-eaten" ? 1 : 0;
    }
}
