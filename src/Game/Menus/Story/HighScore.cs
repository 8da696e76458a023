using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>The high score of a song or a week, with its label if wanted. Hidden while there is none.</summary>
public sealed class HighScore : TextTranslatorUI
{
    public GameMode gameMode;
    public bool hasPrefix = true;

    /// <param name="scoreId">Id under which the score is stored.</param>
    public void RefreshInfo(GameMode mode, string scoreId)
    {
        int best = PlayerProgressStore.GetHighScore(mode, scoreId);
        if (best > 0)
        {
            (gameMode, id) = (mode, scoreId);
            string number = TextUtil.FormatThousands(best);
            textUI!.Set(hasPrefix ? $"{TextTranslator.Translate("HighScore")}: {number}" : number);
        }

        SetActive(best > 0);
    }

    public override void OnUpdateTextLandguage() => RefreshInfo(gameMode, id);

    protected override void OnCreate()
    {
        textUI ??= Object.Find<Text>();
        base.OnCreate();
    }
}
