using System.Globalization;
using Engine;
using LanternBeat.Ads;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Menus;

/// <summary>Options for a single play of a song: singer, note direction, part of the song, and automatic play.</summary>
public sealed class SongOptionPopup : Component
{
    private static SongOptionPopup? current;

    public SceneObject container;
    public Text title;
    public SwapCharacterSelect characters;

    public SelectGameNoteDirection directions;
    public InputField startTime, endTime;
    public Toggle botPlay;

    /// <summary>Only one is shown: playing is free, or costs a film while options are changed that aren't unlocked.</summary>
    public SceneObject buttonPlay, buttonPlayByAds;
    public SceneObject guideText;
    public DownloadButtonUI downloadButton;
    public SceneObject storyButton, lanesButton, boostsButton;

    /// <summary>Hidden in a wide window, where each song in the list has such a button.</summary>
    public SceneObject listenButton;

    private SongLine line;
    private ListSongController list;
    private bool isWide;

    /// <summary>The popup of the song list that is open, or was open last. Null if there is none.</summary>
    public static SongOptionPopup? ins => current.Alive();

    private Song Song => line.Song;

    private GameMode RisingMode => ModeInfo.Of(list.gameMode).RisingMode;

    /// <summary>Whether rising notes lead to a mode of their own. Practice stays practice, and that mode leaves out songs that are only for Free Play.</summary>
    private bool HasRisingMode => ModeInfo.Of(list.gameMode).KeepsScores && !Song.isFreePlayOnly;

    private bool IsRising => directions.noteDirection == NoteDirection.DOWN_TO_UP;

    private PlaySetup Setup => new(Song.id)
    {
        Mode = IsRising && HasRisingMode ? RisingMode : list.gameMode,
        IsRising = IsRising, Difficulty = PlaySetup.Current.Difficulty, IsSwapped = characters.isSwapCharacter, IsBot = botPlay.IsOn,
        Start = SecondsIn(startTime), End = SecondsIn(endTime), Boosts = PlaySetup.Current.Boosts,
    };

    private bool HasCustomOptions => characters.isSwapCharacter || IsRising || botPlay.IsOn || SecondsIn(startTime) > 0 || SecondsIn(endTime) > 0;

    public void Show(SongLine line, ListSongController list)
    {
        (this.line, this.list) = (line, list);
        title.content = Song.songName;
        downloadButton.Show(SongDownload.IsOffered(Song) ? [Song] : []);
        storyButton.SetActive(!Song.isFreePlayOnly);
        FollowShape();
        OnResetAll();
        characters.Init(Song, line.IsSwapped);
        container.SetActive(true);
        RefreshPlayButtons();
    }

    public void Hide() => container.Need<Animator>().SetTrigger("close");

    /// <summary>Resets all options of the song. The difficulty stays, because it applies to all songs.</summary>
    public void OnResetAll()
    {
        characters.Init(Song);
        directions.Init(Song, list.gameMode);
        directions.SelectGameNoteDown();
        bool riseAnyway = Settings.CurrentNoteDirection == NoteDirection.DOWN_TO_UP;
        if (riseAnyway || RisingMode == list.gameMode || !ModeInfo.Of(RisingMode).IsOffered)
            directions.SetActive(false);
        botPlay.IsOn = false;
        startTime.Content = endTime.Content = "";
        RefreshPlayButtons();
    }

    public void RefreshPlayButtons()
    {
        bool isFree = PlayerProgressStore.IsSongOptionEnabled(list.gameMode, Song.id) || !HasCustomOptions;
        buttonPlay.SetActive(isFree);
        buttonPlayByAds.SetActive(!isFree);
        guideText.SetActive(!isFree);
        boostsButton.SetActive(isFree && ModeInfo.Of(list.gameMode).HasBoosts);   // it leads to a play, too
    }

    public void Play() => PlayGate.Play(Song, Setup);

    /// <summary>Opens the boosts, which then start the play.</summary>
    public void GetReady()
    {
        container.SetActive(false);
        var setup = Setup;
        LevelController.ins.SetGameMode(setup.Mode);   // fewer songs have rising notes
        PlaySetup.Current = setup;
        ModeSelectController.ins?.OpenDetail("GetReady");
    }

    /// <summary>Plays after a film. From then on all options of this song are free.</summary>
    public void PlayWithAds() => RewardFilm.Watch(() =>
    {
        PlayerProgressStore.SetAdsSongCount(list.gameMode, Song.id, PlayerProgressStore.GetAdsSongCount(list.gameMode, Song.id) + 1);
        PlayerProgressStore.SetSongOption(list.gameMode, Song.id, true);
        EventReporterHub.Instance.Game.ReportValueEvent("FreePlay:WatchAds:" + Song.id, 1);
        Play();
    });

    public void Listen()
    {
        Hide();
        MusicPlayerScreen.ins?.Open(Song);
    }

    public void DownloadSong() => SongDownload.Offer([Song]);

    public void ChooseLanes() => SelectTapAreaControlMode.ins?.Show(static () => { });

    /// <summary>Opens the story at the week of this song.</summary>
    public void OpenStoryMode()
    {
        LevelController.ins.currentWeek = Song.week;
        container.SetActive(false);
        ModeSelectController.ins?.OnClickStoryMode();
    }

    protected override void OnEnable() => current = this;

    protected override void OnUpdate()
    {
        if (container.IsActive && isWide != Screen.IsLandscape)
            FollowShape();
    }

    /// <summary>Shows the buttons that the shape of the window decides about.</summary>
    private void FollowShape()
    {
        isWide = Screen.IsLandscape;
        lanesButton.SetActive(SongStarter.HasLanes(list.gameMode));
        listenButton.SetActive(line.HasPreview && !isWide);
    }

    /// <summary>Returns 0 if the field is empty or has no valid number.</summary>
    private static int SecondsIn(InputField field) =>
        int.TryParse(field.Content, NumberStyles.None, CultureInfo.InvariantCulture, out int seconds) ? seconds : 0;
}
