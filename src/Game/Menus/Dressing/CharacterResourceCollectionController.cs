using System.Collections;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Ui;

namespace LanternBeat.Menus;

/// <summary>List of the characters for one role. At regular intervals one of them costs coins; the others are unlocked by watching an ad.</summary>
public sealed class CharacterResourceCollectionController : CharacterSelect
{
    private const int NoCap = 99_999_999;

    /// <summary>Path of the collection. Its last part is "players", "companions" or "opponents".</summary>
    public string collectionResourcePath = "";

    /// <summary>Shows the skills of the character.</summary>
    public SkillContainerController? skillContainer;

    protected override string EventOnly => TextTranslator.Translate("This character is received from event only!");

    /// <summary>Returns the price in coins, or 0 if there is none. It depends on the place in the whole collection, so it stays the same when characters of events come and go.</summary>
    public static int PriceAt(int place, CharacterResource resource)
    {
        int step = GameConfig.NUM_CHARACTER_BEFORE_CHARACTER_MUST_UNLOCK_BY_COIN;
        if (GameConfig.IS_COIN_SYSTEM_ENABLED < 1 || !resource.CanUnlockByAds || place < 1 || step <= 0 || place % step != 0)
            return 0;
        int cap = GameConfig.MAX_COIN_NEED_TO_UNLOCK_CHARACTER < 1 ? NoCap : GameConfig.MAX_COIN_NEED_TO_UNLOCK_CHARACTER;
        return Math.Min(cap, GameConfig.NUM_COIN_UNLOCK_CHARACTER_DEFAULT + (place - step) * GameConfig.NUM_COIN_INCREASE_FOR_EACH_CHARACTER_NEED_UNLOCK / step);
    }

    protected override List<SelectItem> FindItems()
    {
        var all = SelectedCharacterResource.Instance.GetCollection(collectionResourcePath.Split('/')[^1]).characterResources;
        return [.. all.Select((resource, place) => Offer(resource) with { Coins = PriceAt(place, resource) }).Where(IsListed)];
    }

    protected override void OnEnable()
    {
        // A banner may have asked for a certain character.
        string wanted = LevelController.ins.screenId;
        LevelController.ins.screenId = "";
        if (Items.Find(i => i.Id == wanted) is { } item)
            LookAt(item);
        base.OnEnable();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        skillContainer.Alive()?.Clear();
    }

    protected override void OnUsed() => SelectedCharacterResource.Instance.ResetSelectedCharacter();

    protected override IEnumerator LoadPreviewRoutine(SelectItem item)
    {
        skillContainer?.Show(item.Resource!.Skills, isInteractive: false, ShowSkillInfo);
        return base.LoadPreviewRoutine(item);
    }

    /// <summary>If players can download characters, they can also see locked ones that are here.</summary>
    protected override bool IsSeenAlive(SelectItem item) =>
        base.IsSeenAlive(item) || GameConfig.ENABLE_DOWNLOAD_CHARACTER_BUTTON >= 1 && item.IsPresent;

    protected override void OnPreviewCreated(SceneObject preview) => preview.Get<Character>()?.SetPosition(preview.Parent!.Position);

    private static void ShowSkillInfo(ISkill skill) => CommonPopup.ins.Show(skill.Name, skill.Information, "", null, closeWhenTouchOut: true);

    /// <summary>Characters that only an event gives are listed while it runs, and later only if the player has won them.</summary>
    private bool IsListed(SelectItem item) => item.CanUnlockByAds || item.Resource!.IsAvaiable || IsUnlocked(item);
}
