using System.Collections;
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Online;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>
/// The menu between the first screen and every play. Its screens are the templates in <c>Menus/Screens</c>. Each is created when it is
/// first opened, and the last one opened is shown again when the player comes back.
/// </summary>
public sealed class ModeSelectController : SceneController
{
    private const string Templates = "Menus/Screens/";
    private const int PlayPlace = 2;

    /// <summary>Prefix for opening Free Play with a search: <c>search_</c> and the text.</summary>
    private const string Search = "search_";

    /// <summary>Screens that the bar at the bottom opens.</summary>
    private static readonly string[] PlaceScreens = ["character", "achievements", "ranking"];

    private static ModeSelectController? current;

    public SceneObject screenContainer;

    /// <summary>The menu of modes, shown while no screen is open.</summary>
    public SceneObject modes;

    /// <summary>The bar at the bottom: home, cast, play, goals and ranking.</summary>
    public TabGroup places;

    // Screens to go back to, in the order in which they were left.
    private readonly List<SceneObject> way = [];

    private SceneObject? shown;

    // Whether another scene is being loaded.
    private bool isMenuBusy;

    /// <summary>Null while another scene runs.</summary>
    public static ModeSelectController? ins => current.Alive();

    /// <summary>Screen to open when this scene starts next.</summary>
    public static string preSubscene { get; set; } = "";

    public static bool Has(string screen) => Resources.Has(Templates + screen);

    public void OnClickStoryMode() => Open(ModeSelectScreen.StoryMode, "StoryMode");

    public void OnClickStoryModeNoteUp() => Open(ModeSelectScreen.StoryModeNoteUp, "NoteUp");

    public void OnClickFreePlay() => Open(ModeSelectScreen.FreePlay, "FreePlay");

    public void OnClickFreePlayLandscape() => Open(ModeSelectScreen.FreePlayLandscape, "FreePlayLandscape");

    public void OnClickPracticeFreePlay() => Open(ModeSelectScreen.PracticeFreePlay, "PracticeFreePlay");

    public void OnClickFreePlayTwoDornel() => Open(ModeSelectScreen.TwoDornel, "TwoDornel");

    public void OnClickCharacterTestMode() => Open(ModeSelectScreen.CharacterTest, "Character test");

    public void OnChallengeMenuClicked() => Open(ModeSelectScreen.Challenge, "Challenge");

    public void OnClickFreePlayPlinkrow() => Open(ModeSelectScreen.PlinkrowFreePlay, "Plinkrow");

    public void OnClickFreePlayShottingGame() => Open(ModeSelectScreen.FreePlayShottingGame, "Shotting");

    public void OnClickFoodMode()
    {
        if (isMenuBusy)
            return;
        AudioManager2.Instance.StopBGM();
        var setup = new PlaySetup(LevelController.ins.GetCurrentSong().id) { Mode = GameMode.Food, Difficulty = PlaySetup.Current.Difficulty };
        Leave(LevelController.ins.Begin(setup), "Food Mode");
    }

    public void OnClickRegularEvent() => Leave(SCENE_EVENT_REGULAR, "OnClickEvent_" + SCENE_EVENT_REGULAR);

    /// <summary>Whether the mode of this name is offered, or there is a screen of this name.</summary>
    public bool CanOpen(string mode) => TileOf(mode)?.Mode.IsOffered ?? Has(mode);

    /// <summary>Opens a mode as if its button had been pressed, even if another screen covers the button. A locked mode says how to unlock it.</summary>
    public void OpenMode(string mode)
    {
        if (TileOf(mode) is not { } tile)
            OpenSubScreen(mode);
        else if (tile.Object.Get<ModeLocker>() is { IsLocked: true } locker)
            locker.ShowLockedWarning();
        else
            tile.Object.Need<Button>().onClick.Invoke();
    }

    /// <summary>Opens one of the places in the bar at the bottom, by its index.</summary>
    public void OpenPlace(int place)
    {
        switch (place)
        {
            case 0:
                OnClickHome();
                break;
            case 1:
                OpenSubScreen(PlaceScreens[0]);
                break;
            case 3:
                OpenSubScreen(PlaceScreens[1]);
                break;
            case 4:
                LeaderboardController.gameMode = GameMode.StoryMode;   // the song lists have buttons for those of other modes
                OpenSubScreen(PlaceScreens[2]);
                break;
        }
    }

    public void OnClickHome() => Leave(SCENE_HOME, "");

    /// <summary>Shows a screen over the modes. An empty name opens the screen that was open last time.</summary>
    public override void OpenSubScreen(string name)
    {
        base.OpenSubScreen(name);
        if (currentSubScreen.Length == 0)
            return;
        if (currentSubScreen.StartsWith(Search, StringComparison.Ordinal))
        {
            string song = currentSubScreen[Search.Length..];
            OpenSubScreen(nameof(ModeSelectScreen.FreePlay));
            shown?.Find<FreePlayController>()?.SearchSong(song);
            OnCloseSubScreen();   // the search was for one visit
            return;
        }

        if (ModeOf(currentSubScreen) is { } mode)
            LevelController.ins.SetGameMode(mode);
        if ((screenContainer.Child(currentSubScreen) ?? Make(currentSubScreen)) is { } screen)
        {
            Show(screen);
            if (PlaceScreens.Contains(currentSubScreen))
                RememberSubScreen("");   // not remembered, so that the next visit starts with the modes
            return;
        }

        CloseSubScreen();
        if (name.Length > 0)
            ToastManager.Instance.showToast(TextTranslator.Translate("Opens with the next festival"));
    }

    /// <summary>Opens a screen that belongs to the current one. The current one is what opens again when the player comes back.</summary>
    public void OpenDetail(string name)
    {
        string owner = currentSubScreen;
        OpenSubScreen(name);
        RememberSubScreen(owner);
    }

    /// <summary>Goes back to where the screen was opened from: another screen, or the modes.</summary>
    public void CloseSubScreen()
    {
        OnCloseSubScreen();
        shown?.Dissolve();
        shown = null;
        if (way.Count > 0)
            OpenSubScreen(way[^1].Name);
        else
            Show(null);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        current = this;
        LevelController.ins.eventId = "";   // a player who is here has left the event
    }

    protected override void OnStart()
    {
        base.OnStart();
        if (currentSubScreen.Length == 0)
            LevelController.ins.SetGameMode(GameMode.StoryMode);
        if (preSubscene.Length > 0)
        {
            OpenSubScreen(preSubscene);
            preSubscene = "";
        }

        if (GameConfig.MODE_SELECT_3 >= 1)
            StartRoutine(MakeAhead());
    }

    /// <summary>Creates the screens that most players open next, so that they open without delay.</summary>
    private IEnumerator MakeAhead()
    {
        foreach (var screen in (ModeSelectScreen[])[ModeSelectScreen.FreePlay, ModeSelectScreen.StoryMode, ModeSelectScreen.character])
        {
            yield return Wait.RealSeconds(0.2f);
            var template = Resources.LoadAsync<SceneObject>(Templates + screen);
            yield return template;
            _ = template.Result;
            yield return null;   // loading and creating it in the same frame would take too long
            if (screenContainer.Child(screen.ToString()) is null)
                Make(screen.ToString());
        }
    }

    private ModeTile? TileOf(string mode)
    {
        var tiles = new List<ModeTile>();
        modes.GetAllBelow(tiles);
        return tiles.Find(tile => tile.Object.Name == mode);
    }

    private static GameMode? ModeOf(string screen) =>
        screen == nameof(ModeSelectScreen.CharacterTest) ? GameMode.CharacterTestV2
        : ModeInfo.All.FirstOrDefault(info => info.Mode.ToString() == screen)?.Mode;

    private void Open(ModeSelectScreen screen, string label)
    {
        if (isMenuBusy)
            return;
        if (GameConfig.MODE_SELECT_3 < 1 && screen is not (ModeSelectScreen.StoryMode or ModeSelectScreen.StoryModeNoteUp))
        {
            RememberSubScreen(screen.ToString());
            Leave(SCENE_MODE_SELECT, label);
            return;
        }

        OpenSubScreen(screen.ToString());
        EventReporterHub.Instance.Navigation.ReportClick(label);
    }

    private void Leave(string scene, string label)
    {
        if (isMenuBusy)
            return;
        isMenuBusy = true;
        if (label.Length > 0)
            EventReporterHub.Instance.Navigation.ReportClick(label);
        LoadScene(scene);
    }

    /// <summary>Returns null if there is no such screen: an older version may have remembered its name.</summary>
    private SceneObject? Make(string screen)
    {
        if (Resources.Load<SceneObject>(Templates + screen)?.Clone(screenContainer, active: false) is not { } made)
            return null;
        made.Name = screen;
        Scenes.Prepare(made);
        return made;
    }

    private void Show(SceneObject? screen)
    {
        int known = screen is null ? 0 : way.IndexOf(screen);
        if (known >= 0)
            way.RemoveRange(known, way.Count - known);
        else if (shown is not null && shown != screen)
            way.Add(shown);
        if (screen != shown)
            shown?.Dissolve();
        shown = screen;
        shown?.SetActive(true);
        if (shown is null)
            modes.SetActive(true);
        else
            modes.Dissolve();
        if (shown is null)
            places.Choose(PlayPlace);
    }
}
