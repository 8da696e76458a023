using System.Globalization;
using Engine;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

// How the play goes, in numbers.
public partial class GameUI
{
    /// <summary>Who sings, how fast, and how well.</summary>
    public Text? textInfo;

    /// <summary>Score, misses and accuracy.</summary>
    public SceneObject? numbers;

    public Text? songTitle, scoreText, missText, accuracyText;

    private const string AutoPlay = "AUTO PLAY";

    private (string Mark, string Singer, float Speed, string Rating) info;

    private static bool KeepsNoScore => LevelController.ins.isBotPlay || LevelController.ins.IsPracticeMode();

    /// <summary>Hits change numbers, which costs nothing; words are put together only when they are others.</summary>
    public virtual void UpdateScoreInfo()
    {
        int shown = LevelController.ins.currentScore + Play.score;
        scoreText?.Set($"{shown:#,0}");
        missText?.Set($"{Play.missCount}");
        accuracyText?.Set($"{Play.GetAccuracy():0.0#}%");

        var song = LevelController.ins.GetCurrentSong();
        var now = (Mark(), song.singer, Play.GetSpeedRate(), KeepsNoScore ? "" : Play.GetRatingFC());
        if (now == info || textInfo is null)
            return;
        info = now;
        songTitle?.Set(song.songName);
        textInfo.Set(Words(song.singer, song.songName, now.Item3, now.Item4));
    }

    private static string Mark() =>
        LevelController.ins.isBotPlay ? "BOT PLAY\n" : LevelController.ins.IsPracticeMode() ? "PRACTICE MODE\n" : AutoPlaySkill.TRIGGERED_AUTO_PLAY ? AutoPlay : "";

    /// <summary>The same words in all languages as where everything stands in one text; the numbers in it have places of their own.</summary>
    private string Words(string singer, string song, float speed, string rating)
    {
        var texts = TextTranslator.Instance;
        string format = KeepsNoScore
            ? texts.GetCurrentLanguageTextByContentDefault(info.Mark + "{3} | {4} | Speed:x{5:0.#}").Replace("\n", " | ", StringComparison.Ordinal)
            : WithoutNumbers(texts.GetCurrentLanguageTextByContentDefault("{3} | {4} | Speed:x{5:0.#}{6}Score:{0} | Misses:{1} | Accuracy:{2}% | Rating:{7}"));
        string words = string.Format(CultureInfo.CurrentCulture, format, "", "", "", singer, song, speed, "", rating);
        return info.Mark == AutoPlay ? $"<color=#8EEA74>AUTO PLAY</color> | {words}" : words;
    }

    private static string WithoutNumbers(string format) => $"{format.Split("{6}")[0]} |{format.Split('|')[^1]}";
}
