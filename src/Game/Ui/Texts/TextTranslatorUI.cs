using Engine;

namespace LanternBeat.Ui;

/// <summary>Shows a text in the player's language. Texts in templates get this component by themselves.</summary>
public class TextTranslatorUI : Component
{
    public Text? textUI;

    /// <summary>A second text with the same content. If it is set, the English text is read from it.</summary>
    public Text? tmpUI;

    /// <summary>Not used to find the translation.</summary>
    public string id = "";

    private string shown = "";

    /// <summary>The English text.</summary>
    public string originText { get; protected set; } = "";

    protected bool isReady { get; set; }

    /// <summary>Call this when the language or the text has changed.</summary>
    public virtual void OnUpdateTextLandguage()
    {
        if (!isReady)
            return;
        string translated = TextTranslator.Translate(originText);
        if (translated.Length == 0)
            return;
        Show(textUI, translated);
        Show(tmpUI, translated);
        shown = translated;
    }

    /// <summary>Call this when a template has written a new English text.</summary>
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

    /// <summary>Whether the text may be replaced by its translation. If code has written something else there, that stays.</summary>
    protected virtual bool IsOwn(string content, string shown) => content == shown;

    private void Show(Text? text, string translated)
    {
        if (text is not null && IsOwn(text.Written, shown))
            text.Set(translated);
    }
}
