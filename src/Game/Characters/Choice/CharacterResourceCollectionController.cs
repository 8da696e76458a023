using System.Collections;
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat.Characters;

/// <summary>All who can take one of the three places on the stage. Every few of them, one costs coins; the others open with a film.</summary>
public sealed class CharacterResourceCollectionController : CharacterSelect
{
    private const int NoCap = 99_999_999;

    /// <summary>Of the collection; its last part is "players", "companions" or "opponents".</summary>
    public string collectionResourcePath = "";

    /// <summary>What the singer can do.</summary>
    public SkillContainerController? skillContainer;

    protected override string EventOnly => TextTranslator.Translate("This character is received from event only!");

    /// <summary>By the place in the whole collection, so that prices stay when an event's character comes or goes.</summary>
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
        // A banner may lead to somebody.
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

    protected override void OnPreviewCreated(SceneObject preview) => preview.Get<Character>()?.SetPosition(preview.Parent!.Position);

    private static void ShowSkillInfo(ISkill skill) => CommonPopup.ins.Show(skill.Name, skill.Information, closeWhenTouchOut: true);

    /// <summary>Whoever belongs to an event is seen while that runs, and for ever by who has won them.</summary>
    private bool IsListed(SelectItem item) => item.CanUnlockByAds || item.Resource!.IsAvaiable || IsUnlocked(item);
}
