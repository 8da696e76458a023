using Engine;

namespace LanternBeat.Ui;

/// <summary>Translates a text that code chooses: set it, then update.</summary>
public class InScriptTextTranslatorUI : TextTranslatorUI
{
    /// <param name="text">English.</param>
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
