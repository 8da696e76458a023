using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>The best score of a song or a week, after its name if that is wanted. Hidden while there is none.</summary>
public sealed class HighScore : TextTranslatorUI
{
    public GameMode gameMode;
    public bool hasPrefix = true;

    /// <param name="mode">Where it was played.</param>
    /// <param name="scoreId">As the store knows it.</param>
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
