using System.Collections;
using System.Globalization;
using Engine;
using LanternBeat.Ads;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>The story screen: one week with its songs, and the map of weeks.</summary>
public sealed class WeekSelect : Component
{
    private const double RestSeconds = 1;
    private const float ScrollSeconds = 0.3f;
    private const float SlideWay = 160;   // pixels
    private const float SlideSeconds = 0.22f;

    private static readonly Colour Dark = new(0.45f, 0.4f, 0.6f);

    private static WeekSelect? current;

    public Text currentWeek;
    public Image picture;

    /// <summary>Shown for weeks that have no picture of their own.</summary>
    public Picture usual;

    /// <summary>One text for each song.</summary>
    public List<Text> listTracks = [];

    public HighScore highScore;
    public SceneObject best;
    public SceneObject gLockWeek, gStartGame, gUnlock;
    public DownloadButtonUI btnDownloadWeek;

    /// <summary>Says on the lock which week has to be cleared first.</summary>
    public Text opensAfter;

    /// <summary>Shown instead of the songs while the week is only announced.</summary>
    public BannerAds bannerAds;

    /// <summary>Everything that is hidden if the week has no songs.</summary>
    public List<SceneObject> ofSongs = [];

    public WeekProgressionUI progression;
    public ModListUI mods;

    private readonly NewSongs newSongs = new();
    private Routine? itemRoutine;
    private WeekSelectItem? currentWeekItem;
    private double shownAt = double.PositiveInfinity;

    /// <summary>The story screen opened last, either that for falling or that for rising notes. Null before the first is opened.</summary>
    public static WeekSelect? ins => current.Alive();

    private static LevelController Levels => LevelController.ins;

    private static GameMode Mode => PlaySetup.Current.Mode;

    private static List<Song> Songs => Levels.GetWeekSong(Levels.currentWeek);

    public void NextWeek() => Step(1);

    public void PrevWeek() => Step(-1);

    public void SelectWeek(int week)
    {
        if (week == Levels.currentWeek)
            return;
        Slide(Math.Sign(week - Levels.currentWeek));
        Levels.currentWeek = week;
        RefreshWeek();
    }

    /// <summary>Plays the week from its first song.</summary>
    public void Play()
    {
        if (Songs is [var first, ..] && Levels.IsWeekUnlocked(Mode, Levels.currentWeek))
            PlayFrom(first);
    }

    /// <summary>Unlocks the week after a film. Its first song is downloaded before that, so that it can be played at once.</summary>
    public void Unlock()
    {
        int week = Levels.currentWeek;
        var mode = Mode;
        if (Songs is [var first, ..])
        {
            PlayGate.Fetch(first, () => RewardFilm.Watch(() =>
            {
                PlayerProgressStore.SetWeekUnlock(mode, first.weekId, 1);   // by id, because numbers change with the catalogue
                EventReporterHub.Instance.Navigation.ReportClick("Unlock week");
                EventReporterHub.Instance.Game.ReportValueEvent($"WeekSelect:{(mode == GameMode.StoryModeNoteUp ? "NoteUp" : "")}UnlockWeek:{week}", 1);
                RefreshWeek();
                PlayFrom(first);   // a newer catalogue may have brought the player to another week during the film
            }));
        }
    }

    public void DownloadWeekData() => SongDownload.Offer(Songs);

    protected override void OnEnable()
    {
        current = this;
        Open();
    }

    private static void PlayFrom(Song first) => PlayGate.Play(first, new PlaySetup(first.id) { Mode = Mode, Difficulty = PlaySetup.Current.Difficulty });

    private void Open()
    {
        newSongs.Take();
        if (!Levels.IsWeekChosen || Songs.Count == 0)
            Levels.currentWeek = Levels.GetMaxWeekUnlocked(Mode);
        RefreshWeek();
    }

    protected override void OnDisable() => SongPreview.Instance?.Stop();

    protected override void OnUpdate()
    {
        if (!Levels.IsWeekChosen)
            Open();   // a newer catalogue no longer has the week
        else if (newSongs.HaveArrived)
            newSongs.Offer(Open);
        if (Time.SinceStart - shownAt < RestSeconds)
            return;
        shownAt = double.PositiveInfinity;
        Levels.LoadMapData(isPlayMusic: false, null);
        if (Songs is not [var first, ..])
            return;
        if (Levels.IsWeekUnlocked(Mode, Levels.currentWeek))
            itemRoutine = StartRoutine(LoadWeekItemRoutine(first));
        SongPreview.Instance.Play(first);
    }

    /// <summary>Moves the picture in from the side on which the new week lies.</summary>
    private void Slide(int way)
    {
        var card = picture.Object;
        (card.Shift, card.Alpha) = (new(SlideWay * way, 0), 0.2f);
        card.ShiftTo(default, SlideSeconds, Ease.OutCubic);
        card.FadeTo(1, SlideSeconds);
    }

    /// <summary>Goes to the next week that has songs, and from the last one to the first. Announced weeks come at the end.</summary>
    private void Step(int way)
    {
        int last = Levels.GetMaxWeekLocal();
        List<int> weeks =
        [
            .. SongCatalogue.Current.Weeks.Select(static w => w.week).Where(static w => Levels.GetWeekSong(w).Count > 0),
            .. Enumerable.Range(last + 1, Levels.GetMaxWeek() - last),
        ];
        if (weeks.Count > 0)
            SelectWeek(weeks[(weeks.IndexOf(Levels.currentWeek) + way + weeks.Count) % weeks.Count]);
    }

    /// <summary>Replaces the picture with one on which singers dance. Weeks from a server have no template for that.</summary>
    private IEnumerator LoadWeekItemRoutine(Song first)
    {
        var template = Resources.LoadAsync<WeekSelectItem>("Weeks/" + first.weekId);
        yield return template;
        if (template.Result is null)
            yield break;
        yield return Wait.Until(static () => SongPreview.Instance.IsPlaying);
        currentWeekItem = template.Result.Clone(picture.Object);
        currentWeekItem.Tempo = first.bpm;
    }

    private void RemoveWeekItem()
    {
        itemRoutine?.Stop();
        currentWeekItem.Alive()?.Object.Destroy();
        currentWeekItem = null;
    }

    private void RefreshWeek()
    {
        RemoveWeekItem();
        var songs = Songs;
        foreach (var part in ofSongs)
            part.SetActive(songs.Count > 0);
        bannerAds.place.SetActive(false);
        if (songs.Count == 0)
        {
            Announce();
            return;
        }

        string id = songs[0].weekId;
        bool isOpen = Levels.IsWeekUnlocked(Mode, Levels.currentWeek);
        currentWeek.content = songs[^1].singer.ToUpper(CultureInfo.CurrentCulture);
        if (SongCatalogue.Current.Weeks.Find(w => w.weekId == id) is { } info)
            currentWeek.content = info.weekName.ToUpper(CultureInfo.CurrentCulture);
        picture.picture = Resources.Load<Picture>("Weeks/" + id) ?? usual;
        picture.tint = isOpen ? Colour.White : Dark;
        for (int i = 0; i < listTracks.Count; i++)
        {
            listTracks[i].Object.Parent!.Parent!.SetActive(i < songs.Count);   // the row, which also has the number of the song
            if (i < songs.Count)
                listTracks[i].content = songs[i].songName;
        }

        highScore.RefreshInfo(Mode, PlaySetup.Current.EventId + "week-" + id);
        best.SetActive(highScore.Object.IsActive);
        gLockWeek.SetActive(!isOpen);
        gStartGame.SetActive(isOpen);
        gUnlock.SetActive(!isOpen);
        var before = SongCatalogue.Current.Weeks.Find(static w => LevelController.GetNextWeeksCanUnlock(w.week).Contains(Levels.currentWeek));
        opensAfter.Object.Parent!.SetActive(before is not null);
        if (before is not null)
            opensAfter.Set(TextTranslator.Translate("Clear {0} first", before.weekName));
        btnDownloadWeek.Show(GameConfig.DOWNLOAD_WEEK_ENABLE >= 1 && !Levels.IsWeekDownloaded(id) ? [.. songs] : []);
        progression.ScrollToWeek(Levels.currentWeek, ScrollSeconds);
        mods.OnSelectWeekItem(Levels.currentWeek);
        shownAt = Time.SinceStart;
    }

    /// <summary>Shows a week that is only announced. It can't be played yet.</summary>
    private void Announce()
    {
        if (BannerAds.listWeekBanner.ElementAtOrDefault(Levels.GetWeekBannerIndex()) is not { } banner)
            return;
        DebugLogger.Log($"Show banner {GameUtils.ToPrettyJson(banner)}");
        currentWeek.content = banner.week.ToUpper(CultureInfo.CurrentCulture);
        picture.picture = usual;
        picture.tint = Dark;
        SongPreview.Instance?.Stop();
        progression.ScrollToWeek(Levels.GetMaxWeekLocal(), ScrollSeconds);
        bannerAds.SetData(banner);
    }
}
