/*
 * Opens one of several lists of decorations, picked by a button or by the name another screen left
 * in LevelController. Each way in ends in OpenList, which either shows the list at once or first
 * runs a routine that downloads newer collections behind a loading screen. The player may skip
 * that wait; the routine then carries on in the background and only refreshes the list at its end.
 */
using System.Collections;
using Engine;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat.Characters;

/// <summary>Where players choose characters, notes, stages and everything else that decorates a play: a list for each kind.</summary>
public sealed class SelectCharacterViewUI : Component
{
    /// <summary>Shown until a list opens.</summary>
    public ObjectDisplayController objectDisplayController;

    /// <summary>Holds the lists.</summary>
    public SceneObject container;

    public CharacterSelect listPlayers, listNotes, listMaps, listSongs, listHealthBars, listTouchEffect, listComboText, countDownStartGame;

    /// <summary>
    /// Set when the download starts, not when it succeeds, so a skipped or failed one isn't
    /// repeated by this component.
    /// </summary>
    private bool hasDownloadedData;

    /// <summary>Opens the list that another screen has asked for.</summary>
    public void Open()
    {
        string name = LevelController.ins.screenName;
        // Clears the request once it is read, so the next Open without a new one falls through to
        // listPlayers.
        LevelController.ins.screenName = "";
        Log.Info(name);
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

    public void OpenListPlayers() => OpenList(listPlayers);

    public void OpenListNotes() => OpenList(listNotes);

    public void OpenListMaps() => OpenList(listMaps);

    public void OpenListSongs() => OpenList(listSongs);

    public void OpenListHealthBars() => OpenList(listHealthBars);

    public void OpenListTouchEffect() => OpenList(listTouchEffect);

    public void OpenListComboText() => OpenList(listComboText);

    public void OpenListCountDownStartGame() => OpenList(countDownStartGame);

    private void OpenList(CharacterSelect list)
    {
        objectDisplayController.Show();
        // Downloads only if all three conditions allow it; with IS_CALL_API_REQUEST at 0, for
        // example, the list opens straight away with the collections already on the device.
        if (hasDownloadedData || !PlayerProgressStore.IsEnableRemoteConfigCharacterCloudUrl() || GameConfig.IS_CALL_API_REQUEST <= 0)
            Show(list);
        else
            StartRoutine(DownloadDataThen(list));
    }

    private void Show(CharacterSelect list)
    {
        container.SetActive(true);
        list.Open();
    }

    /// <summary>Brings all collections up to date, once.</summary>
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
        // Lets the frame with the loading screen finish before the first download begins.
        yield return Wait.EndOfFrame;

        // The downloads run one after another, and skipping stops none of them: isSkipped is
        // looked at only after the last.
        yield return SelectedCharacterResource.Instance.DownloadResourceManagerCor();
        yield return SelectedHealthBarResource.Instance.DownloadCollectionCor();
        yield return SelectedNoteResource.Instance.DownloadCollectionCor();
        yield return SelectedTouchEffectResource.Instance.DownloadCollectionCor();
        yield return SelectedComboTextResource.Instance.DownloadCollectionCor();
        yield return SelectedCountDownStartGameResource.Instance.DownloadCollectionCor();

        if (isSkipped)
        {
            if (list.Object.ActiveInScene)
                list.scroller?.Reload();   // the player has gone on, so nothing opens by itself
            yield break;
        }

        Show(list);
        loading.EndLoading();
        // The question about skipping may still be open when the downloads end; a late Yes would
        // show the list a second time.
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
