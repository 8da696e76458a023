/*
 * Every way to show the popup ends in the first Show, which sets the texts and calls Open.
 * Overloads with labels call SetButtons before it, so the buttons are ready when the popup
 * appears. Overloads with an icon call SetIcon after it, because Show clears the icon. Nothing is
 * queued: a call while the popup is open replaces its content in place, and Open then returns
 * without a sound.
 */
using Engine;

namespace LanternBeat.Ui;

/// <summary>The ways to show the popup. All texts must be in the player's language.</summary>
public sealed partial class CommonPopup
{
    /// <summary>Shows the popup with the buttons of the last call.</summary>
    public void Show(string title, string message, bool closeWhenTouchOut)
    {
        titleText.Set(title);
        // An empty title hides the ribbon together with its space. Null would throw here.
        ribbon.SetActive(title.Length > 0);
        gap.SetActive(title.Length > 0);
        messageText.Set(message);
        SetIcon(null);   // it belonged to another message
        this.closeWhenTouchOut = closeWhenTouchOut;
        Open();
    }

    /// <summary>
    /// A null action leaves a button that does nothing when pressed. If closeWhenTouchOut is false
    /// too, only a call of Hide closes the popup.
    /// </summary>
    public void Show(string title, string message, string label1, Action? action1, bool closeWhenTouchOut)
    {
        SetButtons((label1, action1));
        Show(title, message, closeWhenTouchOut);
    }

    public void Show(string title, string message, string label1, Action? action1, string label2, Action? action2, bool closeWhenTouchOut)
    {
        SetButtons((label1, action1), (label2, action2));
        Show(title, message, closeWhenTouchOut);
    }

    public void Show(
        string title, string message, string label1, Action? action1, string label2, Action? action2, string label3, Action? action3, bool closeWhenTouchOut)
    {
        // Empty labels are dropped and later buttons move up. With "A", "" and "C", the third
        // action runs from button2, and both buttons share the upper row.
        SetButtons((label1, action1), (label2, action2), (label3, action3));
        Show(title, message, closeWhenTouchOut);
    }

    public void Show(
        string title, string message, string label1, Action? action1, string label2, Action? action2, string label3, Action? action3,
        string label4, Action? action4, bool closeWhenTouchOut)
    {
        SetButtons((label1, action1), (label2, action2), (label3, action3), (label4, action4));
        Show(title, message, closeWhenTouchOut);
    }

    /// <summary>
    /// Keeps the buttons of the last call. A null icon shows the room instead.
    /// </summary>
    public void ShowWithIcon(string title, string message, Picture? icon, bool closeWhenTouchOut)
    {
        Show(title, message, closeWhenTouchOut);
        SetIcon(icon);
    }

    public void ShowWithIcon(string title, string message, Picture? icon, string label1, Action? action1, bool closeWhenTouchOut)
    {
        Show(title, message, label1, action1, closeWhenTouchOut);
        SetIcon(icon);
    }

    public void ShowWithIcon(
        string title, string message, Picture? icon, string label1, Action? action1, string label2, Action? action2, bool closeWhenTouchOut)
    {
        Show(title, message, label1, action1, label2, action2, closeWhenTouchOut);
        SetIcon(icon);
    }

    public void ShowWithIcon(
        string title, string message, Picture? icon, string label1, Action? action1, string label2, Action? action2, string label3, Action? action3,
        bool closeWhenTouchOut)
    {
        Show(title, message, label1, action1, label2, action2, label3, action3, closeWhenTouchOut);
        SetIcon(icon);
    }

    public void ShowWithIcon(
        string title, string message, Picture? icon, string label1, Action? action1, string label2, Action? action2, string label3, Action? action3,
        string label4, Action? action4, bool closeWhenTouchOut)
    {
        Show(title, message, label1, action1, label2, action2, label3, action3, label4, action4, closeWhenTouchOut);
        SetIcon(icon);
    }

    /// <summary>Asks whether to pay for something. The main button pays.</summary>
    public void Offer(string title, string message, Action pay)
    {
        // Pressing Yes only runs pay, so pay must call Hide itself. A touch outside closes the
        // popup without paying.
        Show(title, message, TextTranslator.Translate("Yes"), pay, TextTranslator.Translate("No"), Hide, closeWhenTouchOut: true);
        // Must follow Show, whose SetButtons turns the price off. It stays on until buttons are
        // set again.
        price.Enabled = true;
    }
}
