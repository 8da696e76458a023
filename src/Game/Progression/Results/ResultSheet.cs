using System.Globalization;
using System.Text.RegularExpressions;
using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat.Progression;

/// <summary>Shows the record of the last play, and leads home.</summary>
public sealed partial class ResultSheet : SceneController
{
    public Text songTitle, score, coins;

    /// <summary>What was counted, and beside it the numbers.</summary>
    public Text notes, counts;

    public Image singer;

    protected override void OnStart()
    {
        base.OnStart();
        var played = DataTransaction.Instance;
        if (played.IsDefault)
        {
            // There is nothing to show, and nothing to earn. Testers see a sample.
            if (!PlayerProgressStore.IsDebugMode)
            {
                ChangeScene(SCENE_HOME);
                return;
            }

            played.InitDataForTestCase();
        }

        var song = LevelController.ins.GetCurrentSong();
        songTitle.Set(song.songName);
        singer.picture = (played.IsWin ? song.myCharacterIcon : song.opCharacterIcon) ?? singer.picture;
        score.Set($"{played.matchRecorder?.Score ?? 0:#,0}");
        string lines = TextTranslator.Translate(
            "TOTAL NOTES  {7}\n<color=#53A562>PERFECT           {0}</color> \n<color=#5DBAE7>GOOD!            {1}</color> \n<color=#E3BD54>COOL              {2}</color> \n<color=#CA4B44>BAD               {3}</color> \n<color=#8B4BBB>MISSED          {4}</color> \nACCURACY:    {5}% \nRATING:         {6}").Replace(" \n", "\n", StringComparison.Ordinal);
        notes.Set(Count().Replace(lines, ""));
        counts.Set(string.Format(
            CultureInfo.CurrentCulture, Name().Replace(lines, ""),
            played.perfectCount, played.goodCount, played.coolCount, played.badCount, played.missCount, played.gameAccuracy, played.ratingFC, played.TotalNote));
        coins.Set($"+{played.coinBonus}");
        AudioManager2.Instance.PlayBGMusicTemp(Resources.Load<Sound>(played.IsWin ? "Music/result-normal" : "Music/result-poor"));
    }

    public void PlayAgain()
    {
        LevelController.ins.ReplaySong();
        LoadScene(LevelController.GetSceneGameName());
    }

    public void Leave() => LoadScene(SCENE_HOME);

    // What stands before a number is its name, whatever blanks a language puts between them.
    [GeneratedRegex(@"\s*\{\d\}(\s?%)?")]
    private static partial Regex Count();

    [GeneratedRegex(@"[^\n>{]+(?=\{)")]
    private static partial Regex Name();
}
