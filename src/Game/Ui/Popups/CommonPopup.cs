using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>
/// The message box of the game: title, message, an optional icon and up to four buttons.
/// Buttons don't close it by themselves. Their actions call <see cref="Hide"/>.
/// </summary>
public sealed partial class CommonPopup : Component
{
    private static CommonPopup? instance;

    /// <summary>Dims the screen behind the popup.</summary>
    public SceneObject bg;

    /// <summary>Parent of everything visible.</summary>
    public SceneObject container;
    public Animator sheet;
    public SceneObject ribbon;

    /// <summary>Space that the ribbon needs.</summary>
    public SceneObject gap;

    /// <summary>Additional space for popups without an icon.</summary>
    public SceneObject room;
    public Text titleText;
    public Text messageText;

    /// <summary>The main button.</summary>
    public Button button1;
    public Button button2;
    public Button button3;
    public Button button4;

    /// <summary>Covers the area outside the popup.</summary>
    public Button buttonClose;
    public Image icon;

    /// <summary>Icons for callers of <c>ShowWithIcon</c>.</summary>
    public Picture iconNoWifi;
    public Picture iconGame;

    public SceneObject upperRow;
    public SceneObject lowerRow;

    /// <summary>On the main button, for questions about coins.</summary>
    public MustBeSeen price;

    private readonly Action?[] actions = new Action?[4];
    private Button[] buttons;
    private bool hasBackground = true;

    public static CommonPopup ins => Overlay.Need(ref instance, "Ui/Popups/CommonPopup");

    /// <summary>Whether the popup is open. False as soon as it starts to close.</summary>
    public bool IsShown { get; private set; }

    /// <summary>Whether a touch outside closes the popup.</summary>
    public bool closeWhenTouchOut { get; private set; }

    public void Hide()
    {
        hasBackground = true;
        if (!IsShown)
            return;
        IsShown = false;
        sheet.SetTrigger("close");
        AudioManager2.Instance.PlaySFX("popup-close");
    }

    /// <summary>Shows or hides the dimmed background, until the popup is closed.</summary>
    public void SetBGEnable(bool enable)
    {
        hasBackground = enable;
        if (IsShown)
            bg.SetActive(enable);
    }

    public void OnClickButton1() => Run(0);

    public void OnClickButton2() => Run(1);

    public void OnClickButton3() => Run(2);

    public void OnClickButton4() => Run(3);

    public void OnClickOutContainer()
    {
        if (closeWhenTouchOut)
            Hide();
    }

    protected override void OnCreate()
    {
        buttons = [button1, button2, button3, button4];
        button1.onClick.Add(OnClickButton1);
        button2.onClick.Add(OnClickButton2);
        button3.onClick.Add(OnClickButton3);
        button4.onClick.Add(OnClickButton4);
        buttonClose.onClick.Add(OnClickOutContainer);
    }

    // While the popup closes, a second touch must not run the action again.
    private void Run(int button)
    {
        if (IsShown)
            actions[button]?.Invoke();
    }

    private void Open()
    {
        if (IsShown)
            return;
        IsShown = true;
        if (container.IsActive)
            sheet.Play("Rest");   // it was still closing
        bg.SetActive(hasBackground);
        container.SetActive(true);
        AudioManager2.Instance.PlaySFX("popup-open");
    }

    private void SetIcon(Picture? picture)
    {
        icon.picture = picture;
        icon.SetActive(picture is not null);
        room.SetActive(picture is null);
    }

    /// <summary>Shows the given buttons, except those without a label.</summary>
    private void SetButtons(params (string Label, Action? Action)[] given)
    {
        price.Enabled = false;
        var shown = Array.FindAll(given, static button => button.Label.Length > 0);
        for (int i = 0; i < buttons.Length; i++)
        {
            buttons[i].SetActive(i < shown.Length);
            if (i >= shown.Length)
                continue;
            actions[i] = shown[i].Action;
            buttons[i].Object.Child("Label/Words")!.Need<Text>().Set(shown[i].Label);
        }

        // Of two buttons the main one is on the right. Of three it has a row of its own.
        button2.Object.SetParent(shown.Length == 3 ? lowerRow : upperRow);
        button2.Object.Index = 0;
        upperRow.SetActive(shown.Length > 0);
        lowerRow.SetActive(shown.Length > 2);
    }
}
