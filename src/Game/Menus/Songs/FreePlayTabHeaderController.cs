using System.Collections;
using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>The tabs above the songs: all, new ones, favourites, and one for every pack. Packs can be pinned to the front.</summary>
public sealed class FreePlayTabHeaderController : Component
{
    public FreePlayTabHeader tabHeaderPrefab;
    public SceneObject tabSeparatePrefab;
    public Picture heart;
    public FreePlayController freePlayController;

    /// <summary>Packs without an open week are left out.</summary>
    public bool onlyUnlocked;

    private readonly List<FreePlayTabHeader> tabs = [];

    private GameMode Mode => freePlayController.gameMode;

    /// <summary>Makes all tabs anew.</summary>
    public void LoadListTabHeader(int tab, string id)
    {
        Object.DestroyChildren();
        tabs.Clear();
        Add(ListSongController.ALL_SONGS, "", TextTranslator.Translate("All"), null);
        Add(ListSongController.NEWS_SONGS, "", TextTranslator.Translate("New"), null);
        Add(ListSongController.FAVOURITE_SONGS, "", TextTranslator.Translate("Favourites"), heart);
        var packs = GetModTabInfos();
        var pinned = packs.Where(p => PinOf(p.modId) > 0).OrderBy(p => PinOf(p.modId)).ToList();
        AddPacks(pinned);
        AddPacks(packs);
        SetTabEnable(tab, id);
    }

    /// <summary>Marks the tabs of a list: a pinned pack has two.</summary>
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

    /// <summary>Pins a pack behind those that are pinned already, or lets it go.</summary>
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

    /// <summary>A banner may have led to a pack far to the right.</summary>
    private IEnumerator Reveal(SceneObject tab)
    {
        yield return null;   // until it has its place
        yield return null;
        if (tab.Alive() is not null)
            Object.FindAbove<ScrollView>()?.Reveal(tab);
    }

    private int PinOf(string modId) => modId.Length == 0 ? 0 : PlayerProgressStore.GetModPinStatus(Mode, modId);

    /// <summary>The first week of every pack. The lesson alone makes none.</summary>
    private List<WeekInfo> GetModTabInfos()
    {
        var catalogue = LevelController.ins;
        return
        [
            .. catalogue.weeksInfo.Where(w => !onlyUnlocked || catalogue.IsWeekUnlocked(GameMode.StoryMode, w.week)).DistinctBy(static w => w.modId)
                .Where(w => w.weekId != "week0" || catalogue.GetWeekSong(w.weekId).Count > 1),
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
