using System.Collections;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;

namespace LanternBeat.Characters;

/// <summary>What a player can choose for the stage. It begins with the <see cref="CharacterRole"/>s.</summary>
public enum Cosmetic
{
    Player,
    Opponent,
    Companion,
    NoteTheme,
    Countdown,
    ComboText,
    HealthBar,
    TouchEffect,
}

/// <summary>Fetches what the player has chosen while menus show, so that plays begin sooner.</summary>
public sealed class CustomObjectCacheManager : Singleton<CustomObjectCacheManager>
{
    // With the id that each was fetched for: choices change.
    private readonly Dictionary<Cosmetic, (string Id, object Loaded)> slots = [];

    private static IPlayerStorage Choices => DataStores.Instance.ProfileStore;

    /// <summary>Everything that isn't the usual, side by side and a step each frame.</summary>
    public void PreloadAll()
    {
        foreach (var kind in Enum.GetValues<Cosmetic>())
            if (IsChosen(kind))
                StartRoutine(Preload(kind));
    }

    /// <summary>A routine that gives the chosen one at once if it is there, else loads it. Stop at the first result.</summary>
    public IEnumerator Load(Cosmetic kind) =>
        slots.TryGetValue(kind, out var kept) && kept.Id == Find(kind).Id ? Give(kept.Loaded) : Find(kind).Load();

    public void ForgetCharacters()
    {
        slots.Remove(Cosmetic.Player);
        slots.Remove(Cosmetic.Opponent);
        slots.Remove(Cosmetic.Companion);
    }

    private static IEnumerator Give(object loaded)
    {
        yield return new ResourceLoadResult(loaded);
    }

    private static bool IsChosen(Cosmetic kind) => kind switch
    {
        Cosmetic.Player => Choices.IsCharacterChanged,
        Cosmetic.Opponent => Choices.IsOpponentChanged,
        Cosmetic.Companion => Choices.IsCompanionChanged,
        Cosmetic.NoteTheme => Choices.IsNoteChanged,
        Cosmetic.Countdown => GameConfig.COUNT_DOWN_START_GAME_ENABLE > 0 && Choices.IsCountdownChanged,
        Cosmetic.ComboText => GameConfig.CUSTOM_COMBO_TEXT_ENABLE > 0 && Choices.IsComboTextChanged,
        Cosmetic.HealthBar => GameConfig.CUSTOM_HEALTH_BAR_ENABLE > 0 && Choices.IsHealthBarChanged,
        _ => GameConfig.CUSTOM_TOUCH_EFFECT_ENABLE > 0 && Choices.IsTouchEffectChanged,
    };

    private (string Id, Func<IEnumerator> Load) Find(Cosmetic kind) => kind switch
    {
        Cosmetic.Player => (Choices.CharacterInUse, () => SelectedCharacterResource.Instance.Player.Load(this)),
        Cosmetic.Opponent => (Choices.OpponentInUse, () => SelectedCharacterResource.Instance.Opponent.Load(this)),
        Cosmetic.Companion => (Choices.CompanionInUse, () => SelectedCharacterResource.Instance.Companion.Load(this)),
        Cosmetic.NoteTheme => (Choices.NoteInUse, SelectedNoteResource.Instance.GetInUseNote),
        Cosmetic.Countdown => (Choices.CountdownInUse, SelectedCountDownStartGameResource.Instance.GetCountDownStartGame),
        Cosmetic.ComboText => (Choices.ComboTextInUse, SelectedComboTextResource.Instance.GetCustomComboText),
        Cosmetic.HealthBar => (Choices.HealthBarInUse, SelectedHealthBarResource.Instance.GetCustomHealthBar),
        _ => (Choices.TouchEffectInUse, SelectedTouchEffectResource.Instance.GetCustomTouchEffect),
    };

    private IEnumerator Preload(Cosmetic kind)
    {
        var (id, load) = Find(kind);
        foreach (object? value in load())
        {
            if (value is ResourceLoadResult { LoadedObject: { } found })
                slots[kind] = (id, found);   // a later one is newer
            yield return value;
        }
    }
}
