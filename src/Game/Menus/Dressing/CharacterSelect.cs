using System.Collections;
using Engine;
using LanternBeat.Ads;
using LanternBeat.Characters;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>
/// A list from which the player chooses one item. It previews items, sells them and puts them in use. Derived lists provide
/// their items with <see cref="FindItems"/> and can load previews in their own way.
/// </summary>
public partial class CharacterSelect : Component
{
    /// <summary>Prefix of the preference keys that store the choice.</summary>
    public string selectId = "";

    /// <summary>Ids of the items that are unlocked from the start. The first one is the default choice.</summary>
    public List<string> listSpriteDefault = [];

    public SceneObject? gButtonUse, gButtonUnlockAds, gButtonUnlockCoin;

    /// <summary>Button that puts the default choice in use again.</summary>
    public SceneObject? gButtonReset;

    /// <summary>Shown instead of the buttons for the item in use.</summary>
    public SceneObject? gInUse;

    public Text? tName, tDescription;

    /// <summary>Hint about the chosen item, for example that only events give it.</summary>
    public Text? guideText;

    /// <summary>Raised when another item is put in use.</summary>
    public SceneEvent onCharacterChange = new();

    private List<SelectItem>? items;
    private Routine? useRoutine;

    /// <summary>The item that the player looks at. It may be locked.</summary>
    public SelectItem? Chosen { get; private set; }

    public string chosenId => Chosen?.Id ?? InUseId;

    public bool isInitialized { get; private set; }

    public List<SelectItem> Items => items ??= FindItems();

    protected string InUseId => PlayerProgressStore.GetItemInUse(selectId, Usual, Thing);

    /// <summary>Hint for all items that can be unlocked here.</summary>
    protected virtual string Guide => "";

    /// <summary>Hint for items that only events give.</summary>
    protected virtual string EventOnly => TextTranslator.Translate("This item is received from event only!");

    private string Usual => listSpriteDefault.FirstOrDefault() ?? "";

    /// <summary>Kind of the items, as written in preference keys and analytics events.</summary>
    protected virtual string Thing => "Character";

    public void Open()
    {
        SetActive(true);
        if (!isInitialized)
            Initialize();
    }

    public void Close()
    {
        SetActive(false);
        AdsManager.Instance.ShowAdsAndLoading(isMain: false);
    }

    /// <summary>Puts the default choice in use again.</summary>
    public void Reset()
    {
        useRoutine?.Stop();
        if (!IsInUse(Usual))
            onCharacterChange.Invoke();
        PlayerProgressStore.ClearItemInUse(selectId, Thing);
        OnUsed();
        if (Items.Find(i => IsInUse(i.Id)) is { } item)
            OnCellClick(item);
    }

    /// <summary>Sets the item that the list starts with when it opens.</summary>
    public void LookAt(SelectItem item) => Chosen = item;

    /// <summary>Reads the items again.</summary>
    public void Reload()
    {
        items = null;
        if (Object.ActiveInScene)
            Arrange();
    }

    public virtual void Initialize()
    {
        isInitialized = true;
        foreach (string id in listSpriteDefault)
            PlayerProgressStore.SetCharacterUnlock(selectId, id, 1, Thing);
    }

    public void OnCellClick(SelectItem item)
    {
        if (Chosen != item)
            gButtonUnlockCoin?.SetActive(false);   // it appears again with another price, which nobody has seen yet
        Chosen = item;
        UpdateState();
        tName?.Set(item.Name);
        tDescription?.Set(item.Description);
        guideText?.Set(item.CanUnlockByAds ? Guide : EventOnly);
        ShowButtons();
        OnChosen(item);
        ShowPreview(item);
    }

    /// <summary>Called by the main button of an unlocked item.</summary>
    public void OnPreviewUse()
    {
        if (Chosen is not { } item)
            return;
        Use(item);
        Report("Select", item);
    }

    public void OnUnlockWithCoin()
    {
        if (Chosen is not { Coins: > 0 } item || IsUnlocked(item) || !Purse.Pay(item.Coins))
            return;
        Unlock(item);
        AnalyticsLog.ReportEvent($"Sink:Coin:BonusCoin:UnlockCharacter{item.Id}", item.Coins);
    }

    public void OnPreviewUnlockWithAds()
    {
        if (Chosen is not { } item || IsUnlocked(item))
            return;
        if (item.EventId.Length == 0)
            RewardFilm.Watch(() => Unlock(item));
        else if (Scenes.Find<SceneController>() is { } screen)
            screen.LoadScene(item.EventId);
        else
            Log.Error("NOT FOUND SceneController in scene");
    }

    /// <summary>Returns all items, in the order in which they are shown. The result is kept until <see cref="Reload"/>.</summary>
    protected virtual List<SelectItem> FindItems() => [];

    /// <summary>Makes an item of this list from a character resource.</summary>
    protected SelectItem Offer(CharacterResource resource) => new(resource.Id)
    {
        Name = resource.name,
        Caption = resource.name,
        Description = resource.description.Length == 0 ? "" : TextTranslator.Translate(resource.description),
        Icon = resource.Icon,
        Resource = resource,
        Coins = cellView?.coin ?? 0,
        EventId = cellView?.eventId ?? "",
        CanUnlockByAds = resource.CanUnlockByAds,
    };

    protected bool IsUnlocked(SelectItem item) => PlayerProgressStore.IsCharacterUnlocked(selectId, item.Id, Thing);

    /// <summary>Called when the player looks at an item.</summary>
    protected virtual void OnChosen(SelectItem item) { }

    /// <summary>Called when an item has been put in use.</summary>
    protected virtual void OnUsed() { }

    protected override void OnEnable()
    {
        if (!isInitialized)
            Initialize();
        if ((Chosen ?? Items.Find(i => IsInUse(i.Id)) ?? Items.FirstOrDefault()) is { } item)
            OnCellClick(item);
        Arrange();
    }

    protected override void OnDisable() => ClearPreview();

    protected bool IsInUse(string id) => string.Equals(id, InUseId, StringComparison.OrdinalIgnoreCase);

    private void UpdateState() => scroller?.Refresh();

    private void ShowButtons()
    {
        if (Chosen is not { } item)
            return;
        bool isOpen = IsUnlocked(item), isFromEvent = item.EventId.Length > 0;
        gButtonUse?.SetActive(isOpen && !IsInUse(item.Id));
        gButtonUnlockCoin?.SetActive(!isOpen && item.Coins > 0 && !isFromEvent);
        gButtonUnlockAds?.SetActive(!isOpen && item.Coins <= 0 && item.CanUnlockByAds);
        gInUse?.SetActive(isOpen && IsInUse(item.Id));
        gButtonReset?.SetActive(!IsInUse(Usual));
        gButtonUnlockCoin?.Find<Text>()?.Set($"{item.Coins}");
        gButtonUnlockAds?.Find<Text>()?.Set(isFromEvent ? TextTranslator.Translate("EVENT") : TextTranslator.Translate("FREE"));
    }

    private void Unlock(SelectItem item)
    {
        PlayerProgressStore.SetCharacterUnlock(selectId, item.Id, 1, Thing);
        OnCellClick(item);
        Use(item);
        Report("Unlock", item);
    }

    private void Use(SelectItem item)
    {
        useRoutine?.Stop();
        useRoutine = StartRoutine(UseRoutine(item));
    }

    /// <summary>Waits until the item is downloaded. A play that starts meanwhile still uses the previous item.</summary>
    private IEnumerator UseRoutine(SelectItem item)
    {
        ShowButtons();
        if (!item.IsPresent && IsPreviewOver)
            ShowPreview(item);   // downloads it again
        while (!item.IsPresent)
        {
            if (Chosen == item && IsPreviewOver)
            {
                ToastManager.Instance.showToast(TextTranslator.Translate("Download failed"), mark: ToastMark.Error);
                yield break;
            }

            yield return null;
        }

        bool isNew = !IsInUse(item.Id);
        PlayerProgressStore.SetItemInUse(selectId, item.Id, Thing);
        if (isNew)
            onCharacterChange.Invoke();
        UpdateState();
        ShowButtons();
        OnUsed();
    }

    private void Report(string what, SelectItem item) => EventReporterHub.Instance.Game.ReportValueEvent($"Game:{selectId}{Thing}{what}:{item.Id}", 1);
}
