using System.Globalization;
using Engine;
using LanternBeat.Menus;
using LanternBeat.Tools;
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

    private Info shownInfo;

    /// <summary>Of an ordinary play: {3} sings {4} at the speed {5}, rated {7}.</summary>
    protected virtual string InfoFormat => TextTranslator.Translate("{3} | {4} | Speed:x{5:0.#} | Rating:{7}");

    private enum PlayKind
    {
        Own,
        Auto,
        Practice,
        Bot,
    }

    private static PlayKind KindOfPlay =>
        LevelController.ins.isBotPlay ? PlayKind.Bot
        : LevelController.ins.IsPracticeMode() ? PlayKind.Practice
        : AutoPlaySkill.TRIGGERED_AUTO_PLAY ? PlayKind.Auto : PlayKind.Own;

    /// <summary>Hits change numbers, which costs nothing; words are put together only when they are others.</summary>
    public virtual void UpdateScoreInfo()
    {
        int shown = LevelController.ins.currentScore + Play.score;
        scoreText?.Set($"{shown:#,0}");
        missText?.Set($"{Play.missCount}");
        accuracyText?.Set($"{Play.GetAccuracy():0.0#}%");

        var song = Play.musicController.currentSong ?? LevelController.ins.GetCurrentSong();
        var now = new Info(KindOfPlay, song.singer, Play.GetSpeedRate(), Play.GetRatingFC(), SettingController.CurrentLanguage);
        if (now == shownInfo)
            return;
        shownInfo = now;
        songTitle?.Set(song.songName);
        textInfo?.Set(Words(now, song.songName));
    }

    /// <summary>Score, misses and accuracy have places of their own.</summary>
    private string Words(in Info info, string song)
    {
        string format = info.Mode switch
        {
            PlayKind.Bot => TextTranslator.Translate("BOT PLAY\n{3} | {4} | Speed:x{5:0.#}"),
            PlayKind.Practice => TextTranslator.Translate("PRACTICE MODE\n{3} | {4} | Speed:x{5:0.#}"),
            _ => InfoFormat,
        };
        string words = string.Format(CultureInfo.CurrentCulture, format, "", "", "", info.Singer, song, info.Speed, "", info.Rating);
        return info.Mode == PlayKind.Auto ? $"<color=#8EEA74>AUTO PLAY</color> | {words}" : words.Replace("\n", " | ", StringComparison.Ordinal);
    }

    private readonly record struct Info(PlayKind Mode, string Singer, float Speed, string Rating, int Language);
}
