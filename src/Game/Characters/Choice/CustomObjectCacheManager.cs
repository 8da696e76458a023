using System.Collections;
using Engine;
using LanternBeat.Content;
using LanternBeat.Core;

namespace LanternBeat.Characters;

/// <summary>What players can choose for their plays. The first three values are those of <see cref="CharacterRole"/>.</summary>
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

/// <summary>Loads what the player has chosen while menus are shown, so that plays start sooner.</summary>
public sealed class CustomObjectCacheManager : Singleton<CustomObjectCacheManager>
{
    // The source tells whether it is still right, since the player may have chosen another one, or the server may have a newer look.
    private readonly Dictionary<Cosmetic, (string Source, object Loaded)> slots = [];

    private static IPlayerStorage Choices => DataStores.Instance.ProfileStore;

    /// <summary>Starts loading everything that differs from the default, all at the same time.</summary>
    public void PreloadAll()
    {
        foreach (var kind in Enum.GetValues<Cosmetic>())
            if (IsChosen(kind))
                StartRoutine(Preload(kind));
    }

    /// <summary>Yields the player's choice from the cache, or loads it if it isn't there. Stop at the first result.</summary>
    public IEnumerator Load(Cosmetic kind) =>
        slots.TryGetValue(kind, out var kept) && kept.Source == Find(kind).Source ? Give(kept.Loaded) : Find(kind).Load();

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

    private (string Source, Func<IEnumerator> Load) Find(Cosmetic kind)
    {
        return kind switch
        {
            Cosmetic.Player => Singer(SelectedCharacterResource.Instance.Player),
            Cosmetic.Opponent => Singer(SelectedCharacterResource.Instance.Opponent),
            Cosmetic.Companion => Singer(SelectedCharacterResource.Instance.Companion),
            Cosmetic.NoteTheme => (SelectedNoteResource.Instance.Source, SelectedNoteResource.Instance.GetInUseNote),
            Cosmetic.Countdown => (SelectedCountDownStartGameResource.Instance.Source, SelectedCountDownStartGameResource.Instance.GetCountDownStartGame),
            Cosmetic.ComboText => (SelectedComboTextResource.Instance.Source, SelectedComboTextResource.Instance.GetCustomComboText),
            Cosmetic.HealthBar => (SelectedHealthBarResource.Instance.Source, SelectedHealthBarResource.Instance.GetCustomHealthBar),
            _ => (SelectedTouchEffectResource.Instance.Source, SelectedTouchEffectResource.Instance.GetCustomTouchEffect),
        };

        (string Source, Func<IEnumerator> Load) Singer(InUseCharacterResource chosen) => (chosen.Resource.Source, () => chosen.Load(this));
    }

    private IEnumerator Preload(Cosmetic kind)
    {
        var (source, load) = Find(kind);
        foreach (object? value in load())
        {
            if (value is ResourceLoadResult { LoadedObject: { } found })
                slots[kind] = (source, found);   // later results are newer
            yield return value;
        }
    }
}
