using Engine;
using LanternBeat.Characters;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Online;
using LanternBeat.Progression;
using LanternBeat.Tools;

namespace LanternBeat.Detours;

/// <summary>
/// One run of the game, in which menus are opened and songs are played one after another. Each begins with the same saved data:
/// those of a player who has won everything, so that no reward comes between.
/// </summary>
internal sealed class Evening
{
    private const float Frame = 0.1f;   // the longest that isn't cut short, as there are thousands of them
    private const float Settling = 1.1f;   // after a second the story plays the first song of its week

    private static readonly Lazy<(string Name, byte[] Content)[]> Winner = new(SaveWinner);

    public Evening()
        : this(Winner.Value) => LevelController.ins.currentWeek = 2;

    /// <param name="saved">Files that another evening has saved.</param>
    public Evening((string Name, byte[] Content)[] saved)
    {
        Scene = Begin(saved);
        PlayerProgressStore.IsLoginBonusShown = true;
        foreach (var song in SongCatalogue.Current.Songs.Where(static song => song.musicPreviewAssetUrl.Length > 0))
            song.musicPreviewAssetUrl = "Sounds/boost.ogg";   // the only sound that is decoded each time
        Scene.Enter(SceneNames.Home);
    }

    /// <summary>All menus: scenes, and the screens of mode select, whose names begin with a slash. Without plays, results and what only developers open.</summary>
    public static IEnumerable<string> Menus => Names("Scenes").Where(IsMenu).Concat(Names("Menus/Screens").Select(static name => "/" + name));

    public TestScene Scene { get; }

    /// <summary>All that is stored, so that a change is noticed.</summary>
    public static string[] Stored => [.. Preferences.Keys.Select(static key => $"{key} {Preferences.GetString(key)} {Preferences.GetFloat(key)}")];

    /// <summary>What the player sees and hears: texts, buttons that can be pressed, and the music.</summary>
    public static string[] Look()
    {
        List<Text> texts = [];
        Scenes.Root.GetAllBelow(texts, alsoInactive: false);
        Scenes.Permanent.GetAllBelow(texts, alsoInactive: false);
        var music = Sounds.Music;
        return
        [
            .. texts.Where(static text => text.Written.Length > 0).Select(static text => $"{text.Object}: {text.Written}"),
            .. Buttons().Select(static button => $"{button.Object}"),
            $"{(music.IsPlaying ? music.Song!.Path : "No music")} at {music.Volume:0.00}",
        ];
    }

    public static List<Button> Buttons()
    {
        List<Button> buttons = [];
        Scenes.Root.GetAllBelow(buttons, alsoInactive: false);
        Scenes.Permanent.GetAllBelow(buttons, alsoInactive: false);
        return buttons.FindAll(static button => button.Enabled);
    }

    /// <summary>Returns the files with the data of the player, at noon of the day that all evenings have.</summary>
    public static (string Name, byte[] Content)[] Save()
    {
        TimeUtil.SetDebugTime(new(2026, 12, 30, 12, 0, 0));   // a Wednesday, on which countdowns stand still for an hour
        Preferences.Close();
        var saved = Directory.GetFiles(Application.DataFolder).Select(static file => (Path.GetFileName(file), File.ReadAllBytes(file))).ToArray();
        Preferences.Open(Application.DataFolder);
        return saved;
    }

    /// <summary>Replaces the player's data, but not what the game remembers.</summary>
    public static void Load((string Name, byte[] Content)[] saved)
    {
        Preferences.Close();
        foreach (var (name, content) in saved)
            File.WriteAllBytes(Path.Combine(Application.DataFolder, name), content);
        Preferences.Open(Application.DataFolder);
    }

    /// <summary>Opens one of <see cref="Menus"/>.</summary>
    public void Open(string menu)
    {
        LeaderboardController.gameMode = GameMode.StoryMode;   // all buttons that lead there choose one
        bool isScreen = menu[0] == '/';
        if (!isScreen || Scenes.ActiveName != SceneNames.ModeSelect)
            Scene.Enter(isScreen ? SceneNames.ModeSelect : menu);

        if (menu == "/GetReady")
            LevelController.ins.Begin(new("parasol"));   // it shows the song that was chosen before
        if (isScreen)
            ModeSelectController.ins!.OpenSubScreen(menu[1..]);
        else
            ModeSelectController.ins?.CloseSubScreen();   // the one that was open last opens again
        Settle();
    }

    public void Press(string button)
    {
        Buttons().Find(found => $"{found.Object}" == button)?.Click();
        Settle();
    }

    public void GoBack()
    {
        Scene.Strike(Key.Escape);
        Settle();
    }

    /// <summary>Runs until a screen has faded in and its music has begun, or until a play is being loaded. Workers need real time, so the game stands still meanwhile.</summary>
    private void Settle()
    {
        for (float passed = 0; passed < Settling && GameController.THIS is null; passed += Frame)
        {
            Scene.WaitFor(static () => !Sound.IsAnyPending && !Resources.IsAnyPending && SongPreview.Instance is { Song: null } or { IsPlaying: true }, frame: 0);
            Scene.WaitFor(static () => Scenes.Root.Find<CharacterGif>() is not { IsLoading: true }, frame: 0);   // a player's own singer, from films
            Scene.WaitFor(() => !Scene.IsMakingNext, frame: 0);
            Scene.Step(Frame);
        }
    }

    private static bool IsMenu(string scene) =>
        !ModeInfo.IsPlayOrResult(scene) && !scene.Contains("Test", StringComparison.Ordinal) && !scene.StartsWith("Sample", StringComparison.Ordinal) && scene != "Widgets";

    private static IEnumerable<string> Names(string folder) =>
        Directory.GetFiles(Path.Combine(Assets.Folder, folder), "*.xml").Select(static file => Path.GetFileNameWithoutExtension(file)).Order();

    private static (string Name, byte[] Content)[] SaveWinner()
    {
        Begin();
        PlayerProgressStore.IncreaseNumberTimePlaySong();
        DebugList.DebugSetPlayerCoin(9999);
        DebugList.UnlockAllSongs();
        DebugList.UnlockAllChallenge();
        DebugList.UnlockStoryModeWeek(LevelController.ins.weeksInfo.Count);
        DebugList.UnlockNoteUpModeWeek(LevelController.ins.weeksInfo.Count);
        foreach (var goal in Resources.Load<AchievementCollection>(AchievementCollection.Path)!.AllAchievements)
            DataStores.Instance.AchievementStore.SetAchievementCollected(goal.Id);
        return Save();
    }

    private static TestScene Begin(params (string Name, byte[] Content)[] saved)
    {
        Preferences.Close();
        Application.ForgetData();
        Load(saved);
        var scene = new TestScene(Assets.Folder);
        PlayerProgressStore.IsDebugMode = DecodedSounds.AreSilent = true;
        Startup.CreateServices();
        return scene;
    }
}
