/*
 * Covers the player's settings: their defaults, how they are stored, and how the settings screen
 * shows and changes them. Some tests set values on the static Settings and GameConfig directly,
 * while others build the real Settings scene and press its controls. The screen reads the values
 * when it opens, so whatever it is expected to show must be set before that. The later tests
 * follow settings through erasing the player's data and through reopening the preferences from
 * disk.
 */
using System.Globalization;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Online;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Tools;

public sealed class SettingControllerTests : FreshStores
{
    /// <summary>
    /// Another variant of a language gets the one the game has, so zh-TW gives zh-CN. A language
    /// the game lacks gives English.
    /// </summary>
    [Theory]
    [InlineData("vi-VN", "vi")]
    [InlineData("zh-TW", "zh-CN")]
    [InlineData("sv-SE", "en")]
    public void TheFirstLanguageIsThatOfTheSystem(string system, string expected)
    {
        var before = CultureInfo.CurrentUICulture;
        CultureInfo.CurrentUICulture = new(system);
        Settings.SettingDefaultLanguage();
        CultureInfo.CurrentUICulture = new("fr-FR");
        // A language that was already chosen stays, even though the system now says French.
        Settings.SettingDefaultLanguage();
        // Put back before the comparison, so a failure can't leave French to other tests.
        CultureInfo.CurrentUICulture = before;

        Assert.Equal(expected, Settings.CurrentLanguageCode);
    }

    [Fact]
    public void EveryLanguageIsChosenByItsOwnName()
    {
        var scene = new TestScene(Assets.Folder);
        scene.Add("Scenes/Settings");
        var popup = Scenes.Find<LanguageSettingPopup>()!;
        popup.SetActive(true);
        scene.Run(0.5f);
        var lines = popup.tabController.Object.Children;

        Assert.Equal(11, lines.Count);
        for (int i = 0; i < lines.Count; i++)
        {
            // Each line is tapped, and the language then in force must carry the very name on that
            // line.
            scene.Tap(lines[i]);
            Assert.Equal(lines[i].Child("Label")!.Need<Text>().Written, Settings.CurrentLanguageName);
        }
    }

    [Theory]
    [InlineData(0, -4.5f)]
    [InlineData(1, -2.9f)]
    [InlineData(2, -2f)]
    [InlineData(3, -4.5f)]
    public void TheTapLineIsWhereThePlayerWantsIt(int setting, float expected)
    {
        Settings.TapAreaPositionSetting = setting;
        Assert.Equal(expected, Settings.TapAreaPosition);

        Settings.CustomTapAreaPosition = -1.5f;
        // The player's own place only counts for setting 3.
        Assert.Equal(setting == 3 ? -1.5f : expected, Settings.TapAreaPosition);
        // When the operator forbids own places, setting 3 falls back to the -4.5 it had before.
        GameConfig.CUSTOM_TAP_AREA_POSITION_ENABLE = 0;
        Assert.Equal(expected, Settings.TapAreaPosition);
    }

    /// <summary>The setting changes every mode with falling notes, except for duels. Scores still count for the same mode.</summary>
    [Theory]
    [InlineData(GameMode.FreePlay, "GameDownToUp")]
    [InlineData(GameMode.StoryMode, "GameDownToUp")]
    [InlineData(GameMode.FreePlayLandscape, "GameDownToUpLandscape")]
    [InlineData(GameMode.FreePlayNoteUp, "GameDownToUp")]
    [InlineData(GameMode.TwoDornel, "GameTwoDornel")]
    public void NotesRiseWhereThePlayerWantsIt(GameMode mode, string expected)
    {
        Scene.Add<LevelController>().gameMode = mode;
        // As long as the player has chosen nothing, the mode decides the scene.
        Assert.Equal(ModeInfo.Of(mode).Scene, PlaySetup.Current.Scene);

        Settings.CurrentNoteDirection = NoteDirection.DOWN_TO_UP;

        Assert.Equal(expected, PlaySetup.Current.Scene);
        PlaySetup.Current = new(Song.TutorialId) { Mode = mode };
        Assert.Equal(ModeInfo.Of(mode).Scene, PlaySetup.Current.Scene);   // the lesson speaks of falling ones
    }

    [Theory]
    [InlineData(true, 1, 0.3f)]
    [InlineData(false, 0.65f, 0.65f)]
    public void StageLightsFlashWithTheBeatOrStaySteady(bool isFlashing, float onBeat, float between)
    {
        Settings.isFlashLightEnable = isFlashing;
        var pulse = Scene.Add<BeatPulse>(p => p.light = 0.3f);
        Scene.Step();

        pulse.Tick(60);
        // A step of no time applies the beat but doesn't let the light fade yet.
        Scene.Step(0);
        Assert.Equal(onBeat, pulse.Object.Alpha, 0.05f);
        Scene.Run(1.1f);
        // A flashing light has sunk back to its own 0.3. The steady one keeps 0.65, halfway
        // between 0.3 and 1, on and off the beat.
        Assert.Equal(between, pulse.Object.Alpha, 0.01f);
    }

    [Fact]
    public void DisplaysNeedTheHud()
    {
        Assert.True(Settings.IsShowComboStatus);
        Settings.IsShowHUD = false;
        // Hiding the HUD overrules the settings of the single displays, of which the combo status
        // was on just before.
        Assert.False(Settings.IsShowComboStatus || Settings.IsShowFPSStatus);
    }

    [Fact]
    public void EachOutputHasItsOwnDelay()
    {
        Settings.SetTimeNoteDelay(30, "");

        // Bluetooth keeps its default of 400 until it is given a delay of its own.
        Assert.Equal((30, 400), (Settings.GetTimeNoteDelay(""), Settings.GetTimeNoteDelay("bluetooth")));
        Assert.Equal(30, Preferences.GetFloat("timeNoteDelay"));
    }

    [Fact]
    public void TheScreenShowsAndStoresWhatThePlayerSets()
    {
        // Differs from the default, so the screen can't show it right by chance.
        Settings.IsShowCombo = false;
        GameConfig.DEFAULT_FPS = 45;   // not one of the choices
        var scene = new TestScene(Assets.Folder);
        scene.Add("Scenes/Settings");
        scene.Run(0.1f);
        var screen = Scenes.Find<SettingController>()!;

        Assert.Equal((false, true, 10, "45"), (screen.combo.IsOn, screen.rating.IsOn, screen.volume.Value, screen.fpsText.Written));
        screen.combo.IsOn = true;
        // The volume is already at its highest, 10, so this changes nothing and the decrease gives
        // 9.
        screen.OnIncreaseVolume();
        screen.OnDecreaseVolume();
        // Going down from 0 wraps around to 2. Setting 3, the player's own place, is passed over.
        screen.OnMinusTapAreaPosition();
        screen.OnMinusDelayTime();
        // Comes after the delay was lowered: the screen then shows the 400 of Bluetooth, while the
        // other output keeps its -10.
        screen.OnSelectBluetoothDevice();
        // From 45 it goes to the next higher choice, 60.
        screen.OnIncreaseFPS();
        screen.OnMinusQuality();
        screen.OnNoteDirectionClick();

        Assert.True(Settings.IsShowCombo);
        Assert.Equal((9, 2, -10, "400ms", 60), (
            Settings.VolumeLevel, Settings.TapAreaPositionSetting, Settings.GetTimeNoteDelay(""), screen.delayTimeText.Written, Settings.FPS));
        Assert.Equal(("Low", "Notes rise", NoteDirection.DOWN_TO_UP), (screen.qualityText.Written, screen.noteDirectionText.Written, Settings.CurrentNoteDirection));
    }

    /// <summary>Opening the screen moves nothing, in whatever window.</summary>
    [Theory]
    [InlineData(900, 2000)]
    [InlineData(1080, 1920)]
    [InlineData(900, 1200)]
    public void TheTapLineStaysWhereItWasPut(int width, int height)
    {
        var scene = new TestScene(Assets.Folder);
        scene.Resize(width, height);
        scene.Add("Scenes/Settings");
        scene.Run(0.1f);
        var page = Scenes.Find<SettingController>()!;
        // Opening and closing ten times would add up even a small error of rounding.
        for (int i = 0; i < 10; i++)
            Place();
        // As nothing was dragged, the setting also stays at 0 and doesn't turn into the player's
        // own place.
        Assert.Equal((0, -4.5f), (Settings.TapAreaPositionSetting, Settings.TapAreaPosition));

        // The line moves from -4.5 to -2, that is 2.5 units for a drag of 183.6, in each of these
        // windows.
        Place(() => scene.Drag(new(0, -500), new(0, -316.4f)));
        for (int i = 0; i < 10; i++)
            Place();
        // Compared without a tolerance, because opening the page again must not shift the stored
        // value at all.
        Assert.Equal((3, -2), ((float)Settings.TapAreaPositionSetting, Settings.TapAreaPosition));
        Assert.Equal("-2.0", page.tapAreaText.Written);

        Place(() => scene.Drag(new(0, -500), new(0, -5000)));
        // However far the drag goes, the line stops near -5.3.
        Assert.Equal(-5.3f, Settings.TapAreaPosition, 0.02f);

        // Opens the page, lets it take its place for one frame, moves the line if asked to and
        // leaves with Escape, which keeps the new place.
        void Place(Action? move = null)
        {
            page.OnShowCustomTapAreaPositionScreen();
            scene.Step();
            move?.Invoke();
            scene.Strike(Key.Escape);
            Assert.False(Scenes.Find<AdjustTapAreaPositionController>()!.Object.ActiveInScene);
        }
    }

    /// <summary>The line has a fixed place there, and the drums would be out of view.</summary>
    [Fact]
    public void ThePageOfTheTapLineClosesWhenTheWindowBecomesWide()
    {
        var scene = new TestScene(Assets.Folder);
        scene.Enter("Settings");
        Scenes.Find<SettingController>()!.OnShowCustomTapAreaPositionScreen();
        scene.Step();
        // Moves the line first, to show that a page closed by the window keeps the change.
        scene.Drag(new(0, -500), new(0, -316.4f));

        scene.Resize(1920, 1080);
        scene.Run(0.1f);

        Assert.False(Scenes.Find<AdjustTapAreaPositionController>()!.Object.ActiveInScene);
        Assert.Equal(-2, Settings.TapAreaPosition);
    }

    /// <summary>Players never see these settings. A tester's catalogue may only come from the web or from the content server.</summary>
    [Fact]
    public void TestersChooseWhereTheSongsComeFrom()
    {
        Assert.False(Open().Object.IsActive);

        // Five clicks on the hidden spot turn debug mode on.
        for (int i = 0; i < 5; i++)
            Scenes.Find<SettingController>()!.OnClickEnableDebugMode();
        // The panel is looked at in a newly built scene, which is opened after debug mode was
        // turned on.
        var panel = Open();
        Assert.True(panel.Object.IsActive);
        panel.remoteConfig.IsOn = false;
        Assert.False(PlayerProgressStore.IsEnableRemoteConfig());
        panel.OnSongDataUrlChanged("https://songs.example/new");
        panel.OnSongDataUrlChanged("file:///etc/hostname");
        // The file address was refused, so the web address before it still holds. With a tester's
        // catalogue in use, the backup address that was set isn't returned, so songs can't come
        // from there.
        Assert.Equal(("https://songs.example/new", ""), (new SongData().CloudSongDataUrl, new SongData { cloudSongDataBackupUrl = "https://other.example" }.CloudSongDataBackupUrl));

        PlayerProgressStore.IsDebugMode = false;
        // The tester's address loses its effect together with debug mode.
        Assert.Equal("", new SongData().CloudSongDataUrl);

        static DeveloperSettings Open()
        {
            new TestScene(Assets.Folder).Add("Scenes/Settings");
            return Scenes.Find<DeveloperSettings>()!;
        }
    }

    [Fact]
    public void OnlyTheWayToTheBackupOutlivesTheData()
    {
        var scene = new TestScene(Assets.Folder);
        // Lives in the permanent scene, because Enter exchanges the others and the controller is
        // needed across all of them.
        new SceneObject("LevelController", Scenes.Permanent).Add<LevelController>();
        scene.Enter("Home");
        // The tune has to be past its second beat, or its new start couldn't be told apart below.
        scene.WaitFor(static () => Scenes.Find<Music>()!.Beat > 2);
        scene.Enter("Settings");
        scene.Run(0.5f);
        string device = Device.Current.Id, backup = DataStores.Instance.ProfileStore.GetBackupDataId();
        // The next three lines change data in different places: the preferences, the level
        // controller and the state of the song list. Erasing has to reach them all, or old choices
        // would live on in memory.
        Preferences.SetInt("PlayerCoin", 500);
        Settings.IsShowCombo = LevelController.ins.isSelectPlayer1 = false;
        FreePlayTabState.Of(GameMode.FreePlay).tab = ListSongController.FAVOURITE_SONGS;

        Scenes.Find<SettingController>()!.OnClearData();
        // The first button declines, so the coins must still be there.
        CommonPopup.ins.OnClickButton1();
        Assert.Equal(500, Preferences.GetInt("PlayerCoin"));
        Scenes.Find<SettingController>()!.OnClearData();
        // The second button confirms. Erasing then leads back to Home, which takes some frames.
        CommonPopup.ins.OnClickButton2();
        scene.WaitFor(() => Scenes.ActiveName == "Home");

        // Both ids must survive, as without them the player couldn't find the backup again.
        Assert.Equal((device, backup), (Device.Current.Id, DataStores.Instance.ProfileStore.GetBackupDataId()));
        Assert.Equal((0, true), (Preferences.GetInt("PlayerCoin"), Settings.IsShowCombo));
        Assert.Equal((true, ListSongController.ALL_SONGS), (LevelController.ins.isSelectPlayer1, FreePlayTabState.Of(GameMode.FreePlay).tab));
        // Erasing also removed the unlocked weeks, so the first one has to be opened again as for
        // a new player.
        Assert.Equal(1, Preferences.GetInt($"WeekUnlock-{LevelController.ins.listSong[0].weekId}-StoryMode"));
        Assert.InRange(Scenes.Find<Music>()!.Beat, 0, 1);   // the tune begins anew, and the intro with it

        scene.Enter("Settings");
        scene.Run(0.5f);
        var restore = Scenes.Find<RestoreGameDataPopup>()!;
        restore.Show();
        // The popup already holds the backup's id, so the player needn't have written it down.
        Assert.Equal(backup, restore.backupDataId.Content);
        Assert.NotNull(restore.backupDataId.Object.Need<Image>().picture);
    }

    /// <summary>Each switch has a setting of its own, which outlives the program.</summary>
    [Fact]
    public void EverySwitchIsFoundAsItWasLeft()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        // A real folder is needed here, since the values have to be read from disk again later.
        Preferences.Open(folder);
        // Finds the switches by reflection, so a new public Toggle field is tested without further
        // code. Only the count of 17 below has to be raised.
        var switches = typeof(SettingController).GetFields().Where(static field => field.FieldType == typeof(Toggle)).ToList();
        var before = Open();
        // Each switch is to end up opposite to its present state, so a value that wasn't stored
        // shows as wrong.
        var wanted = switches.ConvertAll(field => !((Toggle)field.GetValue(before)!).IsOn);
        for (int i = 0; i < switches.Count; i++)
        {
            ((Toggle)switches[i].GetValue(before)!).IsOn = wanted[i];
            // Hiding and showing makes the screen read its settings again, which proves that the
            // switch was stored and not only moved.
            before.SetActive(false);
            before.SetActive(true);
            // After the first switch exactly one is as wanted, after the second two, and so on.
            // Two switches that shared a setting would break this count.
            Assert.Equal(i + 1, switches.Zip(wanted).Count(s => ((Toggle)s.First.GetValue(before)!).IsOn == s.Second));   // no other has changed
        }

        // Opening the folder again stands for a restart of the program.
        Preferences.Open(folder);
        var after = Open();

        Assert.Equal(17, switches.Count);
        Assert.Equal(wanted, switches.ConvertAll(field => ((Toggle)field.GetValue(after)!).IsOn));
        // Closed first, so that the preferences no longer use the folder when it is deleted.
        Preferences.Close();
        Directory.Delete(folder, recursive: true);

        static SettingController Open()
        {
            var scene = new TestScene(Assets.Folder);
            scene.Add("Scenes/Settings");
            scene.Run(0.1f);
            return Scenes.Find<SettingController>()!;
        }
    }
}
