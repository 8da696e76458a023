using System.Collections;
using Engine;
using LanternBeat.Ads;
using LanternBeat.Characters;
using LanternBeat.Core;
using LanternBeat.Online;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>
/// A list from which one thing is chosen: it shows each alive, sells it, and puts it in use. Lists of a kind say what there is
/// with <see cref="FindItems"/>, and may load their previews another way.
/// </summary>
public partial class CharacterSelect : Component
{
    /// <summary>Begins the keys under which its choice is stored.</summary>
    public string selectId = "";

    /// <summary>Open from the start; the first is the usual choice.</summary>
    public List<string> listSpriteDefault = [];

    public SceneObject? gButtonUse, gButtonUnlockAds, gButtonUnlockCoin;

    /// <summary>Back to the usual choice.</summary>
    public SceneObject? gButtonReset;

    /// <summary>Stands where the buttons are for what is in use.</summary>
    public SceneObject? gInUse;

    public Text? tName, tDescription;

    /// <summary>What else there is to know.</summary>
    public Text? guideText;

    /// <summary>Calls <see cref="OnNextButtonClick"/>.</summary>
    public Button? nextButton;

    /// <summary>Something else is in use now.</summary>
    public SceneEvent onCharacterChange = new();

    private List<SelectItem>? items;
    private Action? onNext;
    private Routine? useRoutine;

    /// <summary>What is being looked at.</summary>
    public SelectItem? Chosen { get; private set; }

    public string chosenId => Chosen?.Id ?? InUseId;

    public bool isInitialized { get; private set; }

    public List<SelectItem> Items => items ??= FindItems();

    protected string InUseId => Preferences.GetString(InUseKey, Usual);

    /// <summary>Said of everything that can be had.</summary>
    protected virtual string Guide => "";

    /// <summary>Said of what no coin and no film can open.</summary>
    protected virtual string EventOnly => TextTranslator.Translate("This item is received from event only!");

    private string Usual => listSpriteDefault.FirstOrDefault() ?? "";

    protected virtual string InUseKey => selectId + "InUseCharacter";

    /// <summary>What is opened here, in stored keys and reports.</summary>
    protected virtual string Thing => "Character";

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
        SetActive(true);
        if (!isInitialized)
            Initialize();
    }

    public void Close()
    {
        SetActive(false);
        AdsManager.Instance.ShowAdsAndLoading(isMain: false);
    }

    /// <summary>Back to the usual choice.</summary>
    public void Reset()
    {
        useRoutine?.Stop();
        if (!IsInUse(Usual))
            onCharacterChange.Invoke();
        Preferences.Delete(InUseKey);
        OnUsed();
        if (Items.Find(i => IsInUse(i.Id)) is { } item)
            OnCellClick(item);
    }

    /// <summary>Begins with this when the list opens.</summary>
    public void LookAt(SelectItem item) => Chosen = item;

    /// <summary>Reads anew what there is.</summary>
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
        Chosen = item;
        UpdateState();
        tName?.Set(item.Name);
        tDescription?.Set(item.Description);
        guideText?.Set(item.CanUnlockByAds ? Guide : EventOnly);
        ShowButtons();
        OnChosen(item);
        ShowPreview(item);
    }

    /// <summary>The main button of something that is open.</summary>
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

    /// <summary>In the order in which they are shown. Asked once.</summary>
    protected virtual List<SelectItem> FindItems() => [];

    /// <summary>As an item of this list.</summary>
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

    /// <summary>The player looks at something else.</summary>
    protected virtual void OnChosen(SelectItem item) { }

    /// <summary>Something else has just been put in use.</summary>
    protected virtual void OnUsed() { }

    protected override void OnStart() => nextButton?.onClick.Add(OnNextButtonClick);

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

    /// <summary>Waits until it is there: a play that begins meanwhile has the one before.</summary>
    private IEnumerator UseRoutine(SelectItem item)
    {
        ShowButtons();
        while (!item.IsPresent)
            yield return null;
        bool isNew = !IsInUse(item.Id);
        Preferences.SetString(InUseKey, item.Id);
        if (isNew)
            onCharacterChange.Invoke();
        UpdateState();
        ShowButtons();
        OnUsed();
    }

    private void Report(string what, SelectItem item) => EventReporterHub.Instance.Game.ReportValueEvent($"Game:{selectId}{Thing}{what}:{item.Id}", 1);
}
