using LanternBeat.Characters;

namespace LanternBeat.Menus;

/// <summary>List from which players choose a cosmetic of one kind.</summary>
public abstract class BaseObjectListController<TCollection, TResource> : CharacterSelect
    where TCollection : class, ICustomObjectCollection<TResource>
    where TResource : CustomObjectResource
{
    protected abstract TCollection GetCollection();

    protected override List<SelectItem> FindItems() => GetCollection().Collection.ConvertAll(Offer);
}
