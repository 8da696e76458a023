using LanternBeat.Core;
using LanternBeat.Tools;

namespace LanternBeat.Ui;

/// <summary>Names the language that the game speaks, and leads to the ones beside it.</summary>
public sealed class LanguageName : InScriptTextTranslatorUI
{
    /// <param name="by">So many places on in the list, which has no end.</param>
    public void Step(int by)
    {
        int count = GameConfig.LANGUAGES_CODE.Length;
        SettingController.CurrentLanguage = (SettingController.CurrentLanguage + by + count) % count;
        TextTranslator.RefreshAll();
    }

    public override void OnUpdateTextLandguage() => textUI?.Set(SettingController.CurrentLanguageName);

    protected override void OnStart() => OnUpdateTextLandguage();
}
