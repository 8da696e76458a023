using Engine;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>
/// The one message box of the game: title, message, perhaps an icon, and up to four buttons.
/// Buttons don't close it; what they do calls <see cref="Hide"/> when it should.
/// </summary>
public sealed partial class CommonPopup : Component
{
    private static CommonPopup? instance;

    /// <summary>Dims what lies behind.</summary>
    public SceneObject bg;

    /// <summary>All that is seen.</summary>
    public SceneObject container;
    public Animator sheet;
    public SceneObject ribbon;

    /// <summary>Keeps clear of the ribbon.</summary>
    public SceneObject gap;

    /// <summary>Words need more of it than an icon.</summary>
    public SceneObject room;
    public Text titleText;
    public Text messageText;

    /// <summary>The first is the main one.</summary>
    public Button button1;
    public Button button2;
    public Button button3;
    public Button button4;

    /// <summary>The area beside the sheet.</summary>
    public Button buttonClose;
    public Image icon;

    /// <summary>For callers to pass.</summary>
    public Picture iconNoWifi;
    public Picture iconGame;

    public SceneObject upperRow;
    public SceneObject lowerRow;

    private readonly Action?[] actions = new Action?[4];
    private Button[] buttons;
    private bool hasBackground = true;

    public static CommonPopup ins => Overlay.Need(ref instance, "Ui/Popups/CommonPopup");

    /// <summary>Not while it leaves.</summary>
    public bool IsShown { get; private set; }

    /// <summary>A tap beside the sheet closes the popup.</summary>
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

    /// <summary>Until the popup is hidden.</summary>
    public void SetBGEnable(bool enable)
    {
        hasBackground = enable;
        if (IsShown)
            bg.SetActive(enable);
    }

    /// <summary>Lifts the popup over other overlays.</summary>
    public void SetSortingOrder(int order) => Object.Order = order;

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

    // On its way out a second tap must not do things twice.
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
            sheet.Play("Rest");   // it was just leaving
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

    /// <summary>Those without words aren't shown.</summary>
    private void SetButtons(params (string Label, Action? Action)[] given)
    {
        var shown = Array.FindAll(given, static button => button.Label.Length > 0);
        for (int i = 0; i < buttons.Length; i++)
        {
            buttons[i].SetActive(i < shown.Length);
            if (i >= shown.Length)
                continue;
            actions[i] = shown[i].Action;
            buttons[i].Object.Child("Label/Words")!.Need<Text>().Set(shown[i].Label);
        }

        // Of a pair the main one is on the right; of three it has a row for itself.
        button2.Object.SetParent(shown.Length == 3 ? lowerRow : upperRow);
        button2.Object.Index = 0;
        upperRow.SetActive(shown.Length > 0);
        lowerRow.SetActive(shown.Length > 2);
    }
}
