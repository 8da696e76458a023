using System.Collections;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>Screen on which players choose characters, notes, stages and other cosmetics. Each kind has its own list.</summary>
public sealed class SelectCharacterViewUI : Component
{
    /// <summary>Holds the lists.</summary>
    public SceneObject container;

    /// <summary>Called when a list opens, to show some objects in place of others.</summary>
    public ObjectDisplayController? objectDisplayController;

    public CharacterSelect listPlayers, listNotes, listMaps, listSongs, listHealthBars, listTouchEffect, listComboText, countDownStartGame;

    public CharacterSelect? listCompanions, listOpponents;

    /// <summary>Tabs for the kinds of cosmetics and for the three roles of characters.</summary>
    public TabGroup? kinds, roles;

    /// <summary>Titles of the kinds, in the order of their tabs.</summary>
    public List<string> titles = [];

    public Text? title;

    /// <summary>Leads on to the play for which the singers are chosen. Hidden if the player only looks around.</summary>
    public Button? nextButton;

    private Action? onNext;
    private bool hasDownloadedData;

    /// <summary>The list that is open, or the one that was open last.</summary>
    public CharacterSelect? Shown { get; private set; }

    private CharacterSelect[] Kinds => [listPlayers, listNotes, listMaps, listSongs, listHealthBars, listTouchEffect, listComboText, countDownStartGame];

    private CharacterSelect[] Roles => [listPlayers, listCompanions ?? listPlayers, listOpponents ?? listPlayers];

    /// <summary>Opens the screen so that the player can choose who sings, with a button that leads on.</summary>
    public static void Open(Action onNext)
    {
        var menu = ModeSelectController.ins!;
        LevelController.ins.screenName = "Character";
        menu.OpenDetail(nameof(ModeSelectScreen.character));
        var opened = menu.screenContainer.Find<SelectCharacterViewUI>()!;
        opened.onNext = onNext;
        opened.nextButton?.SetActive(true);
    }

    /// <summary>Opens the list that another screen has asked for, or else the characters.</summary>
    public void Open()
    {
        nextButton?.SetActive(false);
        string name = LevelController.ins.screenName;
        LevelController.ins.screenName = "";
        OpenList(name switch
        {
            "Note" => listNotes,
            "Map" => listMaps,
            "Song" => listSongs,
            "HealthBar" => listHealthBars,
            "TouchEffect" => listTouchEffect,
            "ComboText" => listComboText,
            "CountDownStartGame" => countDownStartGame,
            _ => listPlayers,
        });
    }

    public void OpenKind(int place) => OpenList(place == 0 ? Roles[roles?.chosen ?? 0] : Kinds[place]);

    public void OpenRole(int place) => OpenList(Roles[place]);

    // The following methods are called by buttons and act on the open list.

    public void Use() => Shown?.OnPreviewUse();

    public void UnlockWithCoin() => Shown?.OnUnlockWithCoin();

    public void UnlockWithAds() => Shown?.OnPreviewUnlockWithAds();

    public void Reset() => Shown?.Reset();

    public void OnNextButtonClick() => onNext?.Invoke();

    /// <summary>Closes the screen, and shows an ad if one is due.</summary>
    public void Close()
    {
        onNext = null;   // it may hold the player's own music
        Shown?.Close();
        Object.FindAbove<ModeSelectController>()?.CloseSubScreen();
    }

    private void OpenList(CharacterSelect list)
    {
        objectDisplayController?.Show();
        if (hasDownloadedData || !PlayerProgressStore.IsEnableRemoteConfigCharacterCloudUrl() || GameConfig.IS_CALL_API_REQUEST <= 0)
            Show(list);
        else
            StartRoutine(DownloadDataThen(list));
    }

    private void Show(CharacterSelect list)
    {
        if (Shown == list && list.Object.ActiveInScene)
            return;
        if (Shown != list)
            Shown?.SetActive(false);
        Shown = list;
        container.SetActive(true);
        list.Open();

        int role = Array.IndexOf(Roles, list), kind = role >= 0 ? 0 : Array.IndexOf(Kinds, list);
        roles?.SetActive(role >= 0);
        if (role >= 0)
            roles?.Choose(role);
        kinds?.Choose(kind);
        if (kind < titles.Count)
            title?.Set(TextTranslator.Translate(titles[kind]));
    }

    /// <summary>Downloads new versions of all collections before it shows the list. This happens only once.</summary>
    private IEnumerator DownloadDataThen(CharacterSelect list)
    {
        hasDownloadedData = true;
        var loading = SceneLoading.Instance;
        bool isSkipped = false;
        loading.StartLoading();
        loading.ShowCustomLoadingTextWithSkipButton(TextTranslator.Translate("Downloading data"), () => AskToSkip(() =>
        {
            isSkipped = true;
            loading.EndLoading();
            Show(list);
        }), false);
        yield return Wait.EndOfFrame;

        yield return SelectedCharacterResource.Instance.DownloadResourceManagerCor();
        yield return SelectedHealthBarResource.Instance.DownloadCollectionCor();
        yield return SelectedNoteResource.Instance.DownloadCollectionCor();
        yield return SelectedTouchEffectResource.Instance.DownloadCollectionCor();
        yield return SelectedComboTextResource.Instance.DownloadCollectionCor();
        yield return SelectedCountDownStartGameResource.Instance.DownloadCollectionCor();

        if (isSkipped)
        {
            foreach (var old in Kinds.Concat(Roles))
                old.Reload();   // the player has already gone on, and may have opened any of them
            yield break;
        }

        Show(list);
        loading.EndLoading();
        CommonPopup.ins.Hide();
    }

    private static void AskToSkip(Action skip) => CommonPopup.ins.Show(
        "", TextTranslator.Translate("Skip download data will be missing latest song or character data, are you sure?"),
        TextTranslator.Translate("Yes"), () =>
        {
            CommonPopup.ins.Hide();
            skip();
        },
        TextTranslator.Translate("No"), CommonPopup.ins.Hide, closeWhenTouchOut: true);
}
