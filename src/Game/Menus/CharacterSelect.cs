using Engine;
using LanternBeat.Core;

namespace LanternBeat.Menus;

/// <summary>A list from which one thing is chosen.</summary>
public class CharacterSelect : Component, IListSource
{
    /// <summary>Begins the keys under which its choice is stored.</summary>
    public string selectId = "";

    /// <summary>Open from the start; the first is the usual choice.</summary>
    public List<string> listSpriteDefault = [];

    public TabHeader? tabCharacter;

    /// <summary>Hidden while the list is open.</summary>
    public List<SceneObject> listDisable = [];

    /// <summary>Calls <see cref="OnNextButtonClick"/>.</summary>
    public Button? nextButton;

    public ListView? scroller;

    /// <summary>The template of its cells.</summary>
    public CharacterSelectCell? cellView;

    private Action? onNext;

    /// <summary>What is being looked at.</summary>
    public string chosenId { get; protected set; } = "";

    public CharacterSelectCell? lastCellSelected { get; protected set; }

    public bool isInitialized { get; protected set; }

    protected string InUseId => Preferences.GetString(selectId + "InUseCharacter", listSpriteDefault.FirstOrDefault() ?? "");

    /// <param name="onNext">Called when the player goes on; at once if there is no button for it.</param>
    public virtual void Open(Action onNext)
    {
        if (nextButton is null)
        {
            onNext();
            return;
        }

        this.onNext = onNext;
        nextButton.SetActive(true);
        Open();
    }

    public void OnNextButtonClick() => onNext?.Invoke();

    public void Open()
    {
        tabCharacter?.setActive(true);
        SetActive(true);
        if (!isInitialized)
            Initialize();
        listDisable.ForEach(static o => o.SetActive(false));
    }

    public virtual void Initialize()
    {
        isInitialized = true;
        foreach (string id in listSpriteDefault)
            PlayerProgressStore.SetCharacterUnlock(selectId, id, 1);
        chosenId = InUseId;
    }

    public virtual void UpdateStateCell(CharacterSelectCell cell) => cell.UpdateStatus(
        locked: !PlayerProgressStore.IsCharacterUnlocked(selectId, cell.characterModel),
        selected: cell.characterModel == chosenId,
        inUse: string.Equals(cell.characterModel, InUseId, StringComparison.OrdinalIgnoreCase));

    public virtual int GetNumberOfCells(ListView list) => 0;

    public virtual float GetCellViewSize(ListView list, int index) => 0;

    public virtual ListCell GetCellView(ListView list, int index) => throw new NotSupportedException($"{this} shows nothing.");
}
