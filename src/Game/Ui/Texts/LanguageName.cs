using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>Shows the name of the current language, and switches to the next or previous one.</summary>
public sealed class LanguageName : InScriptTextTranslatorUI
{
    /// <param name="by">How many languages to go on in the list, or back if negative. The first follows the last.</param>
    public void Step(int by)
    {
        int count = GameConfig.LANGUAGES_CODE.Length;
        Settings.CurrentLanguage = (Settings.CurrentLanguage + by + count) % count;
        TextTranslator.RefreshAll();
    }

    public override void OnUpdateTextLandguage() => textUI?.Set(Settings.CurrentLanguageName);

    protected override void OnStart() => OnUpdateTextLandguage();
}
