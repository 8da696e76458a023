using System.Globalization;
using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

// Numbers and texts about the running play.
public partial class GameUI
{
    /// <summary>Singer, speed and rating.</summary>
    public Text? textInfo;

    /// <summary>Parent of score, misses and accuracy.</summary>
    public SceneObject? numbers;

    public Text? songTitle, scoreText, missText, accuracyText;

    /// <summary>Label beside the score. In story mode it says that this is the total of the run.</summary>
    public Text? scoreName;

    private Info shownInfo;

    /// <summary>Text for an ordinary play: {3} is the singer, {5} the speed and {7} the rating.</summary>
    protected virtual string InfoFormat => TextTranslator.Translate("{3} | Speed:x{5:0.#} | Rating:{7}");

    private enum PlayKind
    {
        Own,
        Auto,
        Practice,
        Bot,
    }

    private static PlayKind KindOfPlay =>
        PlaySetup.Current.IsBot ? PlayKind.Bot
        : !PlaySetup.Current.Rules.KeepsScores ? PlayKind.Practice
        : AutoPlaySkill.TRIGGERED_AUTO_PLAY ? PlayKind.Auto : PlayKind.Own;

    /// <summary>Updates numbers and texts. Numbers change with every hit and cost nothing; texts are built only when their content changes.</summary>
    public virtual void UpdateScoreInfo()
    {
        int shown = LevelController.ins.currentScore + Play.score;
        scoreText?.Set($"{shown:#,0}");
        missText?.Set($"{Play.missCount}");
        accuracyText?.Set($"{Play.GetAccuracy():0.0#}%");

        var song = Play.musicController.currentSong ?? LevelController.ins.GetCurrentSong();
        var now = new Info(KindOfPlay, song.singer, Play.GetSpeedRate(), Play.GetRatingFC(), Settings.CurrentLanguage);
        if (now == shownInfo)
            return;
        shownInfo = now;
        songTitle?.Set(song.songName);
        textInfo?.Set(Words(now));
        if (PlaySetup.Current.Rules.IsStory)
            scoreName?.Set(TextTranslator.Translate("TOTAL"));
    }

    /// <summary>Returns the text. Its places for the song, score, misses and accuracy stay empty, since these are shown on their own.</summary>
    private string Words(in Info info)
    {
        string format = info.Mode switch
        {
            PlayKind.Bot => TextTranslator.Translate("BOT PLAY\n{3} | Speed:x{5:0.#}"),
            PlayKind.Practice => TextTranslator.Translate("PRACTICE MODE\n{3} | Speed:x{5:0.#}"),
            _ => InfoFormat,
        };
        string words = string.Format(CultureInfo.CurrentCulture, format, "", "", "", info.Singer, "", info.Speed, "", info.Rating);
        return info.Mode == PlayKind.Auto ? $"<color=#8EEA74>{TextTranslator.Translate("AUTO PLAY")}</color> | {words}" : words.Replace("\n", " | ", StringComparison.Ordinal);
    }

    private readonly record struct Info(PlayKind Mode, string Singer, float Speed, string Rating, int Language);
}
