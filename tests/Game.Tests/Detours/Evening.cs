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
    {
        Scene = Begin(Winner.Value);
        PlayerProgressStore.IsLoginBonusShown = true;
        LevelController.ins.currentWeek = 2;
        foreach (var song in SongCatalogue.Current.Songs.Where(static song => song.musicPreviewAssetUrl.Length > 0))
            song.musicPreviewAssetUrl = "Sounds/boost.ogg";   // the only sound that is decoded each time
        Scene.Enter(SceneNames.Home);
    }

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

    /// <summary>Opens a scene, or one of the screens of mode select, whose names begin with a slash.</summary>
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
            Scene.Step(Frame);
        }
    }

    /// <summary>Returns the files with the data of this player.</summary>
    private static (string Name, byte[] Content)[] SaveWinner()
    {
        Begin();
        TimeUtil.SetDebugTime(new(2026, 12, 30, 12, 0, 0));   // a Wednesday, on which countdowns stand still for an hour
        PlayerProgressStore.IncreaseNumberTimePlaySong();
        DebugList.DebugSetPlayerCoin(9999);
        DebugList.UnlockAllSongs();
        DebugList.UnlockAllChallenge();
        DebugList.UnlockStoryModeWeek(LevelController.ins.weeksInfo.Count);
        DebugList.UnlockNoteUpModeWeek(LevelController.ins.weeksInfo.Count);
        foreach (var goal in Resources.Load<AchievementCollection>(AchievementCollection.Path)!.AllAchievements)
            DataStores.Instance.AchievementStore.SetAchievementCollected(goal.Id);
        Preferences.Close();
        return [.. Directory.GetFiles(Application.DataFolder).Select(static file => (Path.GetFileName(file), File.ReadAllBytes(file)))];
    }

    private static TestScene Begin(params (string Name, byte[] Content)[] saved)
    {
        Preferences.Close();
        Application.ForgetData();
        foreach (var (name, content) in saved)
            File.WriteAllBytes(Path.Combine(Application.DataFolder, name), content);
        var scene = new TestScene(Assets.Folder);
        PlayerProgressStore.IsDebugMode = DecodedSounds.AreSilent = true;
        Startup.CreateServices();
        return scene;
    }
}
