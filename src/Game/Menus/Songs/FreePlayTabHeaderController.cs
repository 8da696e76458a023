using System.Collections;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>The tabs above the song list: all songs, new ones, favourites, and one for every pack. Packs can be pinned to the front.</summary>
public sealed class FreePlayTabHeaderController : Component
{
    public FreePlayTabHeader tabHeaderPrefab;
    public SceneObject tabSeparatePrefab;
    public Picture heart;
    public FreePlayController freePlayController;

    /// <summary>Whether packs without an unlocked week are left out, and the tab for new songs if the catalogue names none.</summary>
    public bool onlyUnlocked;

    private readonly List<FreePlayTabHeader> tabs = [];

    private GameMode Mode => freePlayController.gameMode;

    /// <summary>Creates all tabs again, and marks the selected one.</summary>
    public void LoadListTabHeader(int tab, string id)
    {
        Object.DestroyChildren();
        tabs.Clear();
        Add(ListSongController.ALL_SONGS, "", TextTranslator.Translate("All"), null);
        if (!onlyUnlocked || SongCatalogue.Current.Data.listNewSongsID.Count > 0)
            Add(ListSongController.NEWS_SONGS, "", TextTranslator.Translate("New"), null);
        Add(ListSongController.FAVOURITE_SONGS, "", TextTranslator.Translate("Favourites"), heart);
        var packs = GetModTabInfos();
        var pinned = packs.Where(p => PinOf(p.modId) > 0).OrderBy(p => PinOf(p.modId)).ToList();
        AddPacks(pinned);
        AddPacks(packs);
        SetTabEnable(tab, id);
    }

    /// <summary>Marks the selected tab. A pinned pack has two tabs, and both are marked.</summary>
    public void SetTabEnable(int tab, string id)
    {
        FreePlayTabHeader? chosen = null;
        foreach (var header in tabs)
        {
            bool isChosen = header.Type == tab && header.ModId == id;
            header.SetTabEnable(isChosen, PinOf(header.ModId));
            if (isChosen)
                chosen ??= header;
        }

        if (chosen is not null && Object.ActiveInScene)
            StartRoutine(Reveal(chosen.Object));
    }

    public void OnClickTabHeader(FreePlayTabHeader header) => freePlayController.SelectListSong(header.Type, header.ModId);

    /// <summary>Pins a pack behind those that are pinned already, or unpins it.</summary>
    public void OnClickPinModButton(FreePlayTabHeader header)
    {
        int place = 0;
        if (PinOf(header.ModId) == 0)
        {
            place = PlayerProgressStore.GetModPinnedIndex(Mode) + 1;
            PlayerProgressStore.SetModPinnedIndex(Mode, place);
        }

        PlayerProgressStore.SetModPinStatus(Mode, header.ModId, place);
        LoadListTabHeader(header.Type, header.ModId);
    }

    /// <summary>Scrolls to the selected tab: a banner may have led to a pack far to the right.</summary>
    private IEnumerator Reveal(SceneObject tab)
    {
        yield return null;   // until the layout has placed the tab
        yield return null;
        if (tab.Alive() is not null)
            Object.FindAbove<ScrollView>()?.Reveal(tab);
    }

    private int PinOf(string modId) => modId.Length == 0 ? 0 : PlayerProgressStore.GetModPinStatus(Mode, modId);

    /// <summary>Returns the first week of every pack. A pack that has only the tutorial is left out.</summary>
    private List<WeekInfo> GetModTabInfos()
    {
        var levels = LevelController.ins;
        return
        [
            .. SongCatalogue.Current.Weeks.Where(w => !onlyUnlocked || levels.IsWeekUnlocked(GameMode.StoryMode, w.week)).DistinctBy(static w => w.modId)
                .Where(w => w.weekId != "week0" || levels.GetWeekSong(w.weekId).Count > 1),
        ];
    }

    private void AddPacks(List<WeekInfo> packs)
    {
        if (packs.Count > 0)
            tabSeparatePrefab.Clone(Object);
        foreach (var pack in packs)
            Add(ListSongController.MOD_SONGS, pack.modId, pack.modName, pack.Badge);
    }

    private void Add(int type, string modId, string text, Picture? picture)
    {
        var header = tabHeaderPrefab.Clone(Object);
        header.SetInfo(this, type, modId, text, picture);
        tabs.Add(header);
    }
}
