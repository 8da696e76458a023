using System.Collections;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

// Loads the cosmetics that the player has chosen. Whatever can't be loaded keeps its usual look.
public partial class GameController
{
    public bool isCountdownLoaded { get; set; }

    /// <summary>Shows the hits of every turn; null in modes without turns.</summary>
    public ComboTextEffect? comboTextEffectEachTurn { get; set; }

    public virtual IEnumerator LoadCountdownCosmetic(MapData stage)
    {
        if (GameConfig.COUNT_DOWN_START_GAME_ENABLE < 1 || !Choices.IsCountdownChanged || isCountdownLoaded)
            yield break;
        yield return TakeFirst<IntroData>(Load(Cosmetic.Countdown), found => stage.introAsset = found);
        isCountdownLoaded = true;
    }

    public virtual IEnumerator LoadTouchEffectCosmetic(MapData stage)
    {
        if (GameConfig.CUSTOM_TOUCH_EFFECT_ENABLE >= 1 && Choices.IsTouchEffectChanged)
            yield return TakeFirst<TouchEffect>(Load(Cosmetic.TouchEffect), found => stage.tapEffect = found.Object);
    }

    public virtual IEnumerator LoadComboTextCosmetic(MapData stage)
    {
        if (GameConfig.CUSTOM_COMBO_TEXT_ENABLE >= 1 && Choices.IsComboTextChanged)
            yield return TakeFirst<TextScoreBonusEffect>(Load(Cosmetic.ComboText), found => stage.textScoreBonusEffect = found);
    }

    public virtual IEnumerator LoadHealthBarCosmetic(MapData stage)
    {
        if (GameConfig.CUSTOM_HEALTH_BAR_ENABLE > 0 && Choices.IsHealthBarChanged)
            yield return TakeFirst<HealthBar>(Load(Cosmetic.HealthBar), found => stage.healthBarCustom = found.Object);
        if (stage.healthBarCustom is not { } look)
            yield break;

        var old = healthBar;
        healthBar = Replace(old.Object, look).Need<HealthBar>();
        healthBar.Copy(old);
        healthBar.Object.GetAllBelow(stage.listGameHealthChangeHandlers);
        old.Object.DestroyNow();
        musicController.Add(healthBar.myIcon?.Object);
        musicController.Add(healthBar.opIcon?.Object);
    }

    /// <summary>Uses the stage's own time bar, if it has one, and puts the time bar where the health bar has a place for it.</summary>
    public virtual void PlaceCustomTimeBar()
    {
        if (timeBar is not { Object: var shown })
            return;
        if (mapData?.timeBarCustom is { } look)
        {
            var old = shown;
            shown = Replace(old, look);
            timeBar = shown.Get<MusicTimeBar>();
            old.DestroyNow();
        }

        if (healthBar.timeBarTransformPosition is not null)
            shown.Position = healthBar.Object.Position + healthBar.timeBarPosition;
    }

    public virtual void CreateComboTextEffect()
    {
        var look = mapData!.comboTextEachTurnEffect ?? Resources.Load<ComboTextEffect>("Gameplay/Hud/TurnCombo");
        comboTextEffectEachTurn = look?.Object.Clone(mapData.Object).Get<ComboTextEffect>();
    }

    /// <summary>Loads drums and notes: those of the chosen theme, else those of the stage, else the default ones.</summary>
    public virtual IEnumerator LoadNoteTheme()
    {
        var stage = mapData!;
        NoteThemeData? theme = null;
        if (Choices.IsNoteChanged)
        {
            yield return TakeFirst<NoteThemeData>(Load(Cosmetic.NoteTheme), found => theme = found);
            if (theme is null)
                Log.Error("Selection not found in Resources/notes. Check the id in CharacterSelectCell->characterModel");
        }

        boxSquareTemplate = theme?.shortNote ?? stage.shortNote ?? boxSquareTemplate;
        boxSquareLongTemplate = theme?.longNote ?? stage.longNote ?? boxSquareLongTemplate;
        MakeNotePools();
        var drums = theme?.tapArea ?? stage.tapArea;
        ChangeTapArea(drums, theme is null ? stage.perfectArea ?? drums : drums);
        if (theme is not null)
            PaintNotes();
        tTapArea.SetActive(isGameStarted);
        tTapArea2?.SetActive(isGameStarted);
        musicController.Add(tTapArea);
    }

    private static IEnumerator Load(Cosmetic kind) => CustomObjectCacheManager.Instance.Load(kind);

    /// <summary>Clones a template into the place of an interface object. The old object must still be destroyed.</summary>
    private SceneObject Replace(SceneObject old, SceneObject look)
    {
        var fresh = look.Clone(old.Parent, active: false);
        (fresh.Placement, fresh.LocalScale, fresh.Index) = (old.Placement, old.LocalScale, old.Index);
        int place = gameUI.listStartGame.IndexOf(old);
        if (place >= 0)
            gameUI.listStartGame[place] = fresh;
        fresh.SetActive(old.IsActive);
        return fresh;
    }

    /// <summary>Gives notes and drums the four colours that the player has chosen for this theme.</summary>
    private void PaintNotes()
    {
        var colours = Enumerable.Range(0, 4).Select(i => PlayerProgressStore.GetNoteColor($"{Choices.NoteInUse}_{i}")).ToList();
        boxSquareTemplate.Need<BoxBase>().customColors = colours;
        boxSquareLongTemplate.Need<BoxBase>().customColors = colours;
        PaintDrums(side, colours);
        PaintDrums(otherSide, colours);
    }

    private static void PaintDrums(FieldSide? on, List<Colour> colours)
    {
        for (int i = 0; i < Math.Min(colours.Count, on?.drums?.sNotesLayer1.Count ?? 0); i++)
        {
            var drum = on!.drums!.sNotesLayer1[i];
            drum.tint = colours[i] with { A = drum.Alpha };
        }
    }
}
