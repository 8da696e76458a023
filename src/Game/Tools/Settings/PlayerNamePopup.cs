using System.Text;
using System.Text.RegularExpressions;
using Engine;
using LanternBeat.Core;
using LanternBeat.Online;
using LanternBeat.Progression;
using LanternBeat.Ui;

namespace LanternBeat.Tools;

public delegate void PlayerNameChangedHandler(string name);

/// <summary>Asks for the name that other players see.</summary>
public sealed partial class PlayerNamePopup : Component
{
    private const int Shortest = 4;
    private const int Longest = 15;

    public InputField nameField;

    /// <summary>Called when the popup is closed, with or without a new name.</summary>
    public Action? onClose { get; set; }

    public event PlayerNameChangedHandler? ChangePlayerNameEvent;

    private static IPlayerStorage Profile => DataStores.Instance.ProfileStore;

    public void SaveName()
    {
        string name = nameField.Content.Trim();
        if (name.Length < Shortest || name == PlayerStorage.NoName)
        {
            ToastManager.Instance.showToast(TextTranslator.Translate("Player name must be from 4 to 15 characters long"), mark: ToastMark.Warning);
            nameField.Focus();
            return;
        }

        Profile.SetPlayerName(name);
        ScorePost.Wake();
        Object.Need<Animator>().SetTrigger("close");
        ChangePlayerNameEvent?.Invoke(name);
    }

    protected override void OnStart()
    {
        nameField.Content = Profile.HasPlayerName() ? Profile.GetPlayerName() : "";
        nameField.onChange.Add(FilterName);
        nameField.onEnter.Add(SaveName);
        OpeningQueue.Instance.Hold(this);   // a reward would take the keyboard away in the middle of the name
    }

    protected override void OnEnable() => nameField.Focus();

    protected override void OnDisable()
    {
        if (!Object.IsActive)   // otherwise a parent was hidden, and not the popup
            onClose?.Invoke();
    }

    private void FilterName(string text)
    {
        string name = Other().Replace(text.Normalize(NormalizationForm.FormKC), "");   // Japanese keyboards can write wide letters
        nameField.Content = name.Length > Longest ? name[..Longest] : name;
    }

    [GeneratedRegex("[^0-9a-zA-Z ]+")]
    private static partial Regex Other();
}
