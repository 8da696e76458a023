using LanternBeat.Characters;

namespace LanternBeat.Menus;

/// <summary>List of health bars to choose from.</summary>
public sealed class HealthBarListController : BaseObjectListController<HealthBarCollection, CustomObjectResource>
{
    protected override HealthBarCollection GetCollection() => SelectedHealthBarResource.Instance.HealthBarCollection;
}

/// <summary>List of touch effects to choose from.</summary>
public sealed class TouchEffectListController : BaseObjectListController<TouchEffectCollection, TouchEffectResource>
{
    protected override TouchEffectCollection GetCollection() => SelectedTouchEffectResource.Instance.TouchEffectCollection;
}

/// <summary>List of combo texts to choose from.</summary>
public sealed class ComboTextListController : BaseObjectListController<ComboTextCollection, ComboTextResource>
{
    protected override ComboTextCollection GetCollection() => SelectedComboTextResource.Instance.ComboTextCollection;
}

/// <summary>List of start countdowns to choose from.</summary>
public sealed class CountDownStartGameListController : BaseObjectListController<CountDownStartGameCollection, CountDownStartGameResource>
{
    protected override CountDownStartGameCollection GetCollection() => SelectedCountDownStartGameResource.Instance.CountDownStartGameCollection;
}
