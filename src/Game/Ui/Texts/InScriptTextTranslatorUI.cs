using Engine;

namespace LanternBeat.Ui;

/// <summary>Translates a text that code chooses. Call <see cref="SetOriginText"/>, then <see cref="TextTranslatorUI.OnUpdateTextLandguage"/>.</summary>
public class InScriptTextTranslatorUI : TextTranslatorUI
{
    /// <param name="text">The English text.</param>
    public void SetOriginText(string text) => originText = text;

    protected override void OnCreate()
    {
        if (tmpUI is null)
            textUI ??= Object.Get<Text>();
        isReady = true;
    }

    protected override void OnStart() { }

    protected override bool IsOwn(string content, string shown) => true;
}
