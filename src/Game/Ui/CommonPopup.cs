using Engine;

namespace LanternBeat.Ui;

/// <summary>
/// The one message box of the game: title, message, perhaps an icon, and up to four buttons.
/// Buttons don't close it; what they do calls <see cref="Hide"/> when it should.
/// </summary>
public sealed class CommonPopup : Component
{
    private static CommonPopup? instance;

    public static CommonPopup ins => Overlay.Need(ref instance, "Ui/CommonPopup");

    /// <summary>Dims what lies behind.</summary>
    public SceneObject bg;

    /// <summary>Active while the popup is shown.</summary>
    public SceneObject container;

    public Text titleText;
    public Text messageText;
    public Button button1;
    public Button button2;
    public Button button3;
    public Button button4;
    public Button buttonClose;
    public Image icon;

    /// <summary>For callers to pass.</summary>
    public Picture iconNoWifi;
    public Picture iconGame;

    /// <summary>A tap beside the sheet closes the popup.</summary>
    public bool closeWhenTouchOut { get; private set; }

    /// <summary>Keeps the buttons of the time before.</summary>
    public void Show(string title, string message, bool closeWhenTouchOut)
    {
        titleText.Set(title);
        messageText.Set(message);
        this.closeWhenTouchOut = closeWhenTouchOut;
        container.SetActive(true);
    }

    public void Show(string title, string message, string label1, Action? action1, bool closeWhenTouchOut) =>
        Show(title, message, closeWhenTouchOut);

    public void Show(string title, string message, string label1, Action? action1, string label2, Action? action2, bool closeWhenTouchOut) =>
        Show(title, message, closeWhenTouchOut);

    public void Show(
        string title, string message, string label1, Action? action1, string label2, Action? action2, string label3, Action? action3, bool closeWhenTouchOut) =>
        Show(title, message, closeWhenTouchOut);

    public void Show(
        string title, string message, string label1, Action? action1, string label2, Action? action2, string label3, Action? action3,
        string label4, Action? action4, bool closeWhenTouchOut) =>
        Show(title, message, closeWhenTouchOut);

    public void ShowWithIcon(string title, string message, Picture? icon, bool closeWhenTouchOut) =>
        Show(title, message, closeWhenTouchOut);

    public void ShowWithIcon(string title, string message, Picture? icon, string label1, Action? action1, bool closeWhenTouchOut) =>
        Show(title, message, label1, action1, closeWhenTouchOut);

    public void ShowWithIcon(
        string title, string message, Picture? icon, string label1, Action? action1, string label2, Action? action2, bool closeWhenTouchOut) =>
        Show(title, message, label1, action1, label2, action2, closeWhenTouchOut);

    public void ShowWithIcon(
        string title, string message, Picture? icon, string label1, Action? action1, string label2, Action? action2, string label3, Action? action3,
        bool closeWhenTouchOut) =>
        Show(title, message, label1, action1, label2, action2, label3, action3, closeWhenTouchOut);

    public void ShowWithIcon(
        string title, string message, Picture? icon, string label1, Action? action1, string label2, Action? action2, string label3, Action? action3,
        string label4, Action? action4, bool closeWhenTouchOut) =>
        Show(title, message, label1, action1, label2, action2, label3, action3, label4, action4, closeWhenTouchOut);

    public void Hide()
    {
        bg.SetActive(true);
        container.SetActive(false);
    }

    /// <summary>Until the popup is hidden.</summary>
    public void SetBGEnable(bool enable) => bg.SetActive(enable);

    /// <summary>Lifts the popup over other overlays.</summary>
    public void SetSortingOrder(int order) => Object.Order = order;

    public void ResetSortingOrder() => Object.Order = 1002;
}
