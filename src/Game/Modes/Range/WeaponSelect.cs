/*
 * Builds the selectable items from the configured sparklers, using gunID as the key that later
 * leads back to the sparkler. Selecting an item clones its sparkler into the preview, where
 * GunShow makes it move and shoot. The guide text depends on use, price and lock.
 */
using System.Collections;
using Engine;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat.Modes;

/// <summary>The list of sparklers. The selected one burns, so that players see it before they choose it.</summary>
public sealed class WeaponSelect : CharacterSelect
{
    protected override string Thing => "Weapon";

    protected override List<SelectItem> FindItems() => GunsConfig.Current.listGuns.ConvertAll(static gun =>
    {
        var about = gun.Object.Need<WeaponProperty>();
        return new SelectItem(gun.gunID) { Name = about.weaponName, Caption = about.weaponName, Icon = about.icon, Coins = about.coin };
    });

    protected override IEnumerator LoadPreviewRoutine(SelectItem item)
    {
        yield return GunsConfig.Current.Find(item.Id).Object.Clone(tCharacterShow).Add<GunShow>().Object;
    }

    /// <summary>
    /// A locked item with a price of 0 gets the ad hint, while a locked one that costs 100 coins
    /// gets an empty text.
    /// </summary>
    protected override void OnChosen(SelectItem item) => guideText?.Set(
        IsInUse(item.Id) ? TextTranslator.Translate("You are selected this gun")
        : item.Coins == 0 && !IsUnlocked(item) ? TextTranslator.Translate("Watch an ads to try this gun")
        : "");

    /// <summary>
    /// Using an item changes its state but not the selection, so the text is worked out again.
    /// </summary>
    protected override void OnUsed() => OnChosen(Chosen!);
}
