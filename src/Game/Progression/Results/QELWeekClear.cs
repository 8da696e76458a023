/*
 * Runs the week-clear screen as a timed reveal that Skip can cut short. OnEnable reads the
 * finished week from DataTransaction, fills the rows while they are still transparent, and starts
 * Reveal, which brings in the score, the coins, the week animation and the unlock rows in turn.
 * Skip stops that routine and shows the remaining rows at once. Both paths clear the reveal field
 * and end by lifting the shield, so the field tells whether there is still something to skip.
 */
using System.Collections;
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>The result of a whole week of the story. It only shows: everything was stored with the last song of the week.</summary>
public sealed class QELWeekClear : Component
{
    private const float StepSeconds = 0.5f;
    private const float AppearSeconds = 0.2f;

    // A back key that is pressed twice on the last song's result would otherwise also leave this one, before it was seen.
    private const double MinSeconds = 0.35;

    public ResultStage stage;
    public ResultShield shield;
    public Text txtWeek;
    public Text txtResult;

    /// <summary>Names the songs that have been unlocked.</summary>
    public SceneObject gUnlockWeek;
    public Text txtResult2;

    /// <summary>Names what waits in the menu: modes that the week has unlocked, and a lucky draw.</summary>
    public SceneObject gInMenu;
    public Text txtInMenu;
    public WeekProgressionUI weekProgressionUI;
    public CoinRewardInfo coinRewardInfo;
    public CoinFlight coins;

    /// <summary>Shown during the winter festival.</summary>
    public SceneObject snow;

    private Routine? reveal;
    private double shownAt;

    /// <summary>
    /// Needs weekEnd to be set before this screen is enabled, since OnEnable already reads it.
    /// </summary>
    private static WeekEnd Week => DataTransaction.Instance.weekEnd!;

    private static LevelController Levels => LevelController.ins;

    // The modes that the story unlocks, each with its week.
    private static (GameMode Mode, WeekFilter Week)[] LockedModes =>
    [
        (GameMode.TwoDornel, WeekFilter.TwoDornelWeekFilter), (GameMode.FreePlayNoteUp, WeekFilter.NoteUpWeekFilter),
        (GameMode.Challenge, WeekFilter.ChallengeWeekFilter), (GameMode.PlinkrowFreePlay, WeekFilter.PlinkrowWeekFilter),
        (GameMode.FreePlayShottingGame, WeekFilter.ShootingWeekFilter),
    ];

    public void OnBtnHomeClick() => GameResultSceneController.ins.OpenModes();

    /// <summary>Called for the back key.</summary>
    public void Leave()
    {
        // Shown at 10.0, the screen ignores a press at 10.2 and leaves on one at 10.4.
        if (Time.SinceStart - shownAt >= MinSeconds)
            OnBtnHomeClick();
    }

    public void OnBtnClearWeekClick() => GameResultSceneController.ins.NextLevel();

    public void Skip()
    {
        // Null once the reveal has ended or was skipped, so a second call neither repeats the
        // fades nor lifts the shield again.
        if (reveal is null)
            return;
        // Stopped first, or the routine would carry on and start the coin flight and the fades
        // again.
        reveal.Stop();
        reveal = null;
        ShowScore();
        ShowCoins();
        coins.Skip();
        weekProgressionUI.ScrollToWeek(Week.Week, 0);
        ShowOpened();
        shield.Lift();
    }

    protected override void OnEnable()
    {
        shownAt = Time.SinceStart;
        var song = Levels.GetCurrentSong();
        string difficulty = TextTranslator.Translate(PlaySetup.Current.Difficulty.ToString().ToUpperInvariant());
        string who = (Levels.GetWeekSong(Week.Week) is [var first, ..] ? first : song).singer;   // the last songs of a week may be sung by guests
        txtWeek.content = $"{who.ToUpperInvariant()} - {difficulty}";
        var played = DataTransaction.Instance;
        stage.Show(isWon: true, TextTranslator.Translate("WEEK CLEAR"), played.singer, played.companion, played.rival);
        snow.SetActive(GameConfig.EVENT_XMAS > 0);
        txtResult.Set("");

        // Hidden rows keep their room, or everything above them would jump.
        FillOpened();
        FillInMenu();
        coinRewardInfo.SetActive(Week.Coins > 0);
        coinRewardInfo.Object.Alpha = gUnlockWeek.Alpha = gInMenu.Alpha = 0;
        weekProgressionUI.ScrollToWeek(Week.Week, 0);
        weekProgressionUI.HoldLocked(Week.Opened);
        // PlayerInfo leaves OnTheWay out of the total it shows, so the week's coins are taken out
        // of it here and handed to the coin flight instead.
        PlayerInfoController.Instance.OnTheWay -= Week.Coins;   // the scene has held them back until now
        coins.Hold(Week.Coins);
        coinRewardInfo.OnBoostCoinCallback.Add(FlyBoost);
        reveal = StartRoutine(Reveal());
    }

    /// <summary>
    /// The score comes at 0.5 s, the coins at 1 s, the week animation and the unlock rows at 2 s.
    /// Skip repeats the showing steps without the waits, so a new row that appears here has to
    /// appear there too.
    /// </summary>
    private IEnumerator Reveal()
    {
        yield return Wait.Seconds(StepSeconds);
        AudioManager2.Instance.PlaySFX("confirmMenu");
        ShowScore();
        yield return Wait.Seconds(StepSeconds);
        ShowCoins();
        coins.Fly();
        yield return Wait.Seconds(StepSeconds * 2);
        weekProgressionUI.PlayAnimClearWeek(Week.Week);
        if (Week.Opened.Count > 0)
        {
            AudioManager2.Instance.PlaySFX("unlock");
            weekProgressionUI.PlayAnimUnlockNextWeek();
        }

        ShowOpened();
        reveal = null;
        shield.Lift();
    }

    /// <summary>
    /// Takes the larger of the two values: with a score of 12,000 and a best of 9,000, the high
    /// score reads 12,000. Trim drops the line break at the start of the text.
    /// </summary>
    private void ShowScore() => txtResult.Set(TextTranslator.Translate(
        "\nScore:{0} - <color=#FBEF73>High score: {1}</color>", TextUtil.FormatThousands(Week.Score), TextUtil.FormatThousands(Math.Max(Week.Score, Week.Best))).Trim());

    private void ShowCoins()
    {
        if (Week.Coins <= 0)
            return;
        Appear(coinRewardInfo.Object);
        coinRewardInfo.SetInfo(Week.Coins, 1);
        coinRewardInfo.SetItemRewardInfo([]);
    }

    private void FlyBoost()
    {
        coins.Hold(coinRewardInfo.numCoinBoosted);
        coins.Fly();
    }

    private void ShowOpened()
    {
        Appear(gUnlockWeek);
        Appear(gInMenu);
    }

    /// <summary>
    /// Names only the first week in Opened, headed by the singer of its first song. If nothing
    /// opened, or that week has no songs, the row is switched off and its text stays as it was.
    /// </summary>
    private void FillOpened()
    {
        var songs = Week.Opened is [var opened, ..] ? Levels.GetWeekSong(opened) : [];
        gUnlockWeek.SetActive(songs.Count > 0);
        if (songs.Count == 0)
            return;
        string names = string.Join(" - ", songs.Select(s => s.songName));
        txtResult2.content = $"<color=#FBEF73>{songs[0].singer.ToUpperInvariant()}</color>\n{names}";
    }

    private void FillInMenu()
    {
        var names = new List<string>();
        if (PlaySetup.Current.Mode == GameMode.StoryMode)
        {
            // Once the story is over, the whole table passes. Before that a mode passes only if
            // its week is the one just cleared and that clear opened something: clearing week 3
            // names the modes tied to week 3. IsOffered then filters both cases.
            var modes = LockedModes.Where(m => Week.IsStoryOver || Week.Opened.Count > 0 && m.Week.Week == Week.Week).Select(m => ModeInfo.Of(m.Mode));
            names.AddRange(modes.Where(m => m.IsOffered).Select(m => TextTranslator.Translate(m.Title)));
        }

        if (GachaController.CanDraw)
            names.Add(TextTranslator.Translate("Lucky Draw"));
        string inMenu = string.Join(", ", names);
        var lines = new List<string>();
        if (Week.IsStoryOver)
            lines.Add($"<color=#FBEF73>{TextTranslator.Translate("All lanterns are burning!")}</color>");
        if (inMenu.Length > 0)
            lines.Add(TextTranslator.Translate("Now in the menu: {0}", inMenu));
        gInMenu.SetActive(lines.Count > 0);
        txtInMenu.content = string.Join('\n', lines);
    }

    private static void Appear(SceneObject row)
    {
        row.FadeTo(1, AppearSeconds);
        row.PunchScale(0.07f, AppearSeconds, vibrato: 2);
    }
}
