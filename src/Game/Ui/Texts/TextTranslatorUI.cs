using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>Shows a text of its scene in the player's language. Texts that templates write get one by themselves.</summary>
public class TextTranslatorUI : Component
{
    public Text? textUI;

    /// <summary>Another text that says the same; its words count.</summary>
    public Text? tmpUI;

    /// <summary>Takes no part in the search.</summary>
    public string id = "";

    private string shown = "";

    /// <summary>English.</summary>
    public string originText { get; protected set; } = "";

    protected bool isReady { get; set; }

    /// <summary>To be called when the language has changed, or the text.</summary>
    public virtual void OnUpdateTextLandguage()
    {
        if (!isReady || GameConfig.SETTING_LANGUAGE_ENABLE <= 0)
            return;
        string translated = TextTranslator.Translate(originText);
        if (translated.Length == 0)
            return;
        Show(textUI, translated);
        Show(tmpUI, translated);
        shown = translated;
    }

    /// <summary>The text says something else now, in English again.</summary>
    public void ReadAgain()
    {
        if (!isReady || !Enabled)
            return;
        originText = shown = tmpUI?.content ?? textUI?.content ?? "";
        OnUpdateTextLandguage();
    }

    protected override void OnCreate()
    {
        if (tmpUI is null)
            textUI ??= Object.Get<Text>();
        isReady = true;
        originText = shown = tmpUI?.content ?? textUI?.content ?? "";
        if (tmpUI is not null)
            textUI?.Set(originText);
    }

    protected override void OnStart() => OnUpdateTextLandguage();

    /// <summary>True if the text may still be written: once code says something else there, it keeps its word.</summary>
    protected virtual bool IsOwn(string content, string shown) => content == shown;

    private void Show(Text? text, string translated)
    {
        if (text is not null && IsOwn(text.Written, shown))
            text.Set(translated);
    }
}
