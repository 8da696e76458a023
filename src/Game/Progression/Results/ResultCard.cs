using System.Collections;
using System.Globalization;
using Engine;
using LanternBeat.Content;
using LanternBeat.Menus;
using LanternBeat.Online;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>A play in numbers: its song, the score and how the notes were hit.</summary>
public sealed class ResultCard : Component
{
    public Text txtSongName;

    /// <summary>Who sings, and how hard it was.</summary>
    public Text txtAbout;
    public ScoreDigits txtScore;
    public SceneObject gNewHighScore;

    /// <summary>Perfect, good, cool, bad and missed.</summary>
    public List<GradeRow> rows = [];

    /// <summary>Only for a victory.</summary>
    public Medal medal;

    /// <summary>After a defeat: how much of the song was sung.</summary>
    public SceneObject groupLose;
    public Image sung;
    public Text accuracy;

    /// <summary>SFC, GFC, FC …, among how many players it would be, and what it is worth in rankings.</summary>
    public Text txtRanks;

    /// <summary>A badge for whoever missed nothing.</summary>
    public SceneObject fullComboPerfect, fullComboGood, fullCombo;

    private float countedAccuracy;

    private static DataTransaction Played => DataTransaction.Instance;

    /// <summary>A story has one score for all of its songs: this one is added to it.</summary>
    private static int ScoreBefore => LevelController.ins.IsStoryMode() ? LevelController.ins.currentScore - (Played.matchRecorder?.Score ?? 0) : 0;

    private static bool IsNewBest => LevelController.ins is { } played && played.setup.IsInEarnest
        && !Played.hasCustomSong && played.currentScore > played.bestBefore;

    /// <summary>As it is before anything is counted.</summary>
    /// <param name="song">That was played.</param>
    public void Prepare(Song song)
    {
        var setup = LevelController.ins.setup;
        txtSongName.Set(song.songName);
        string kind = !LevelController.ins.IsPracticeMode() ? setup.IsBot ? TextTranslator.Translate("BOT PLAY") : "" : TextTranslator.Translate("PRACTICE MODE");
        string difficulty = TextTranslator.Translate(CultureInfo.InvariantCulture.TextInfo.ToTitleCase($"{setup.Difficulty}"));
        txtAbout.Set(string.Join(" · ", new[] { song.singer, difficulty, kind }.Where(part => part.Length > 0)));
        gNewHighScore.SetActive(false);
        foreach (var stamp in (SceneObject[])[medal.Object, groupLose, fullComboPerfect, fullComboGood, fullCombo])
            stamp.SetActive(false);
        accuracy.Set("");
        txtRanks.Set("");
        rows.ForEach(row => row.Clear());
        txtScore.CountTo(0, ScoreBefore, 0);
    }

    /// <summary>A routine.</summary>
    /// <param name="pace">Seconds of a step; 0 simply shows all.</param>
    public IEnumerator Reveal(float pace)
    {
        txtScore.CountTo(ScoreBefore, LevelController.ins.currentScore, pace * rows.Count);
        int[] counts = [Played.perfectCount, Played.goodCount, Played.coolCount, Played.badCount, Played.missCount];
        for (int i = 0; i < rows.Count; i++)
        {
            rows[i].Show(counts[i], (float)counts[i] / Math.Max(1, Played.TotalNote), pace);
            yield return Wait.Seconds(pace);
        }

        countedAccuracy = Played.gameAccuracy;
        this.Tween(pace * 2, Ease.OutQuad, static (card, t) => card.ShowAccuracy(card.countedAccuracy * t), static card => card.ShowAccuracy(card.countedAccuracy));
        yield return Wait.Seconds(pace * 2);
        gNewHighScore.SetActive(IsNewBest);
        groupLose.SetActive(!Played.IsWin);
        if (Played.IsWin)
            medal.Show(Played.gameAccuracy, isStamped: pace > 0);
        else if (Played.matchRecorder is { SongSeconds: > 0 } record)
            sung.FillTo(Math.Clamp(record.SungSeconds / record.SongSeconds, 0, 1), pace * 3);
        ShowRanks();
        yield return Wait.Seconds(pace * 2);
    }

    private void ShowAccuracy(float percent) => accuracy.Set($"{percent:0.#}%");

    private void ShowRanks()
    {
        fullComboPerfect.SetActive(Played.IsWin && Played.ratingFC == "SFC");
        fullComboGood.SetActive(Played.IsWin && Played.ratingFC == "GFC");
        fullCombo.SetActive(Played.IsWin && Played.ratingFC == "FC");
        string ranks = Played.IsWin ? $"<color=#FFCE7A>{Played.ratingFC}</color>" : "";   // it says how well a song was finished
        if (PPRankingService.IsEnabled && Played.playerPP > 0)
            ranks += $"  <color=#4BFF99>PP {Played.playerPP}</color>";
        if (Played.topPercent <= 90 && LevelController.ins.setup.IsInEarnest)
            ranks += TextTranslator.Translate("\n<color=#4BCEFF>Top {0}% player</color>", Played.topPercent);
        txtRanks.Set(ranks);
    }
}
