using System.Collections;
using System.Globalization;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Online;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>Shows a play in numbers: the song, the score and how the notes were hit.</summary>
public sealed class ResultCard : Component
{
    private static readonly Colour WonEarlier = new(0.6f, 0.5f, 0.75f);

    public Text txtSongName;

    /// <summary>The singer, the difficulty and how many notes were judged.</summary>
    public Text txtAbout;
    public ScoreDigits txtScore;

    /// <summary>Stands below the score: in story mode the points of this song alone, and otherwise why there is no score.</summary>
    public Text txtScoreNote;
    public SceneObject gNewHighScore;

    /// <summary>Rows for perfect, good, cool, bad and missed notes.</summary>
    public List<GradeRow> rows = [];

    /// <summary>Only shown after a victory, in modes where the player can fail.</summary>
    public Medal medal;

    /// <summary>Shown instead of the medal, with the part of the song that was played.</summary>
    public SceneObject groupLose;
    public Image sung;

    /// <summary>The most stars that were won in the song, in modes that have them. Those that this play didn't win are darker.</summary>
    public Pips stars;

    public Text accuracy;

    /// <summary>The rating such as SFC, GFC or FC, the ranking points, and how the play compares with other players.</summary>
    public Text txtRanks;

    /// <summary>Badges for plays without a miss.</summary>
    public SceneObject fullComboPerfect, fullComboGood, fullCombo;

    private float countedAccuracy;

    private static DataTransaction Played => DataTransaction.Instance;

    private static bool HasMedal => Played.IsWin && PlaySetup.Current.Rules.CanFail;

    /// <summary>Score before this song. In story mode all songs of a week share one score; otherwise it is 0.</summary>
    private static int ScoreBefore => PlaySetup.Current.Rules.IsStory ? LevelController.ins.currentScore - (Played.matchRecorder?.Score ?? 0) : 0;

    private static bool IsNewBest => LevelController.ins is { } played && PlaySetup.Current.IsInEarnest
        && !Played.hasCustomSong && played.currentScore > played.bestBefore;

    /// <summary>Empties the card before anything is counted.</summary>
    /// <param name="song">The song that was played.</param>
    public void Prepare(Song song)
    {
        var setup = PlaySetup.Current;
        txtSongName.Set(song.songName);
        string difficulty = TextTranslator.Translate(CultureInfo.InvariantCulture.TextInfo.ToTitleCase($"{setup.Difficulty}"));
        string notes = TextTranslator.Translate("{0} notes", Played.TotalNote);
        txtAbout.Set(string.Join(" · ", new[] { song.singer, difficulty, notes }.Where(part => part.Length > 0)));
        gNewHighScore.SetActive(false);
        foreach (var stamp in (SceneObject[])[medal.Object, stars.Object, groupLose, fullComboPerfect, fullComboGood, fullCombo])
            stamp.SetActive(false);
        accuracy.Set("");
        txtRanks.Set("");
        rows.ForEach(row => row.Clear());
        txtScore.CountTo(0, ScoreBefore, 0);
        txtScoreNote.Set(setup.Rules.IsStory ? TextTranslator.Translate("Total · this song: {0}", TextUtil.FormatThousands(Played.matchRecorder?.Score ?? 0))
            : !setup.Rules.KeepsScores ? TextTranslator.Translate("PRACTICE MODE")
            : setup.IsBot ? TextTranslator.Translate("BOT PLAY") : "");
    }

    /// <summary>Routine that counts up the numbers of the play.</summary>
    /// <param name="pace">Seconds per step; 0 shows everything at once.</param>
    public IEnumerator Reveal(float pace)
    {
        txtScore.CountTo(ScoreBefore, ScoreBefore + (Played.matchRecorder?.Score ?? 0), pace * rows.Count);
        int[] counts = [Played.perfectCount, Played.goodCount, Played.coolCount, Played.badCount, Played.missCount];
        for (int i = 0; i < rows.Count; i++)
        {
            rows[i].Show(counts[i], (float)counts[i] / Math.Max(1, Played.TotalNote), pace);
            yield return Wait.Seconds(pace);
        }

        countedAccuracy = Played.gameAccuracy;
        this.Tween(pace * 2, Ease.OutQuad, static (card, t) => card.ShowAccuracy(card.countedAccuracy * t), static card => card.ShowAccuracy(card.countedAccuracy), nameof(ShowAccuracy));
        yield return Wait.Seconds(pace * 2);
        gNewHighScore.SetActive(IsNewBest);
        groupLose.SetActive(!HasMedal);
        if (HasMedal)
            medal.Show(Played.gameAccuracy, isStamped: pace > 0);
        else if (Played.matchRecorder is { SongSeconds: > 0 } record)
            sung.FillTo(Math.Clamp(record.SungSeconds / record.SongSeconds, 0, 1), pace * 3);
        if (PlaySetup.Current.Rules.HasStars)
            ShowStars(PlayerProgressStore.GetStars(LevelController.ins.GetCurrentSong().id), Played.matchRecorder?.Stars ?? 0);
        ShowRanks();
        yield return Wait.Seconds(pace * 2);
    }

    private void ShowAccuracy(float percent) => accuracy.Set($"{percent:0.##}%");

    /// <param name="most">Stars of the best play.</param>
    /// <param name="now">Stars of this play.</param>
    private void ShowStars(int most, int now)
    {
        stars.SetActive(true);
        stars.Value = Math.Max(most, now);
        for (int i = 0; i < stars.most; i++)
            stars.Object.Children[i].Tint = i >= now && i < most ? WonEarlier : Colour.White;
    }

    private void ShowRanks()
    {
        fullComboPerfect.SetActive(HasMedal && Played.ratingFC == "SFC");
        fullComboGood.SetActive(HasMedal && Played.ratingFC == "GFC");
        fullCombo.SetActive(HasMedal && Played.ratingFC == "FC");
        string ranks = Played.IsWin ? $"<color=#FFCE7A>{Played.ratingFC}</color>" : "";   // the rating only applies to finished songs
        if (PPRankingService.IsEnabled && Played.playerPP > 0)
            ranks += $"  <color=#4BFF99>PP {Played.playerPP}</color>";
        if (Played.topPercent <= 90 && PlaySetup.Current.IsInEarnest)
            ranks += "  " + TextTranslator.Translate("<color=#4BCEFF>Top {0}% player</color>", Played.topPercent);
        txtRanks.Set(ranks.TrimStart());
    }
}
