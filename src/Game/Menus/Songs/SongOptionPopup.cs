using System.Globalization;
using Engine;
using LanternBeat.Ads;
using LanternBeat.Characters;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Online;
using LanternBeat.Tools;

namespace LanternBeat.Menus;

/// <summary>How a song is played once: who sings, where the notes come from, which part of it, or all by itself.</summary>
public sealed class SongOptionPopup : Component
{
    private static SongOptionPopup? current;

    public SceneObject container;
    public Text title;
    public SwapCharacterSelect characters;

    public SelectGameNoteDirection directions;
    public InputField startTime, endTime;
    public Toggle botPlay;

    /// <summary>Free, and for a film as long as changes aren't unlocked.</summary>
    public SceneObject buttonPlay, buttonPlayByAds;
    public SceneObject guideText;
    public SceneObject downloadButton, storyButton, lanesButton, boostsButton;

    private SongLine line;
    private ListSongController list;

    /// <summary>Null where there is none.</summary>
    public static SongOptionPopup? ins => current.Alive();

    private Song Song => line.Song;

    private GameMode RisingMode => ModeInfo.Of(list.gameMode).RisingMode;

    private bool IsRising => directions.noteDirection == NoteDirection.DOWN_TO_UP;

    private PlaySetup Setup => new(Song.id)
    {
        Mode = IsRising ? RisingMode : list.gameMode, Difficulty = LevelController.ins.gameDifficultMode, IsSwapped = characters.isSwapCharacter, IsBot = botPlay.IsOn,
        Start = SecondsIn(startTime), End = SecondsIn(endTime),
    };

    private bool HasCustomOptions =>
        characters.isSwapCharacter || IsRising || botPlay.IsOn || SecondsIn(startTime) > 0 || SecondsIn(endTime) > 0
        || LevelController.ins.gameDifficultMode != GameDifficultMode.normal;

    public void Show(SongLine line, ListSongController list)
    {
        (this.line, this.list) = (line, list);
        title.content = Song.songName;
        downloadButton.SetActive(SongDownload.IsOffered(Song));
        storyButton.SetActive(!Song.isFreePlayOnly);
        lanesButton.SetActive(SongStarter.HasLanes(list.gameMode));
        boostsButton.SetActive(ModeInfo.Of(list.gameMode).HasBoosts);
        OnResetAll();
        characters.Init(Song, line.IsSwapped);
        container.SetActive(true);
        RefreshPlayButtons();
    }

    public void Hide() => container.Need<Animator>().SetTrigger("close");

    /// <summary>All as it is usually played. The difficulty isn't the song's, so it stays.</summary>
    public void OnResetAll()
    {
        characters.Init(Song);
        directions.Init(Song, list.gameMode);
        directions.SelectGameNoteDown();
        bool riseAnyway = SettingController.CurrentNoteDirection == NoteDirection.DOWN_TO_UP;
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
    }

    public void Play() => PlayGate.Play(Song, Setup);

    /// <summary>To the boosts, which begin the play themselves.</summary>
    public void GetReady()
    {
        container.SetActive(false);
        LevelController.ins.setup = Setup;
        ModeSelectController.ins?.OpenDetail("GetReady");
    }

    /// <summary>From then on all options of the song are free.</summary>
    public void PlayWithAds() => RewardFilm.Watch(() =>
    {
        PlayerProgressStore.SetAdsSongCount(list.gameMode, Song.id, PlayerProgressStore.GetAdsSongCount(list.gameMode, Song.id) + 1);
        PlayerProgressStore.SetSongOption(list.gameMode, Song.id, true);
        EventReporterHub.Instance.Game.ReportValueEvent("FreePlay:WatchAds:" + Song.id, 1);
        Play();
    });

    public void DownloadSong() => SongDownload.Offer(() => SongDownload.Start([Song], () => downloadButton.Alive()?.SetActive(false)));

    public void ChooseLanes() => SelectTapAreaControlMode.ins?.Show(static () => { });

    /// <summary>Leads to the night of the story that the song belongs to.</summary>
    public void OpenStoryMode()
    {
        LevelController.ins.currentWeek = Song.week;
        container.SetActive(false);
        ModeSelectController.ins?.OnClickStoryMode();
    }

    protected override void OnCreate() => current = this;

    /// <summary>0 for what is empty or no number.</summary>
    private static int SecondsIn(InputField field) =>
        int.TryParse(field.Content, NumberStyles.None, CultureInfo.InvariantCulture, out int seconds) ? seconds : 0;
}
