using System.Collections;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Content;
using LanternBeat.Core;
using LanternBeat.Menus;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

// Loads what the player has chosen instead of the song's own: another stage, another song, singers, notes, drums and bars.
// Whatever can't be loaded keeps its usual look.
public partial class GameController
{
    private const string OwnSong = "default-song";

    /// <summary>The song's own stage while a chosen one is shown: it provides characters, music and chart. Null otherwise.</summary>
    private MapData? characterSource;

    public bool isUseCustomMap { get; set; }
    public bool isCustomSong { get; set; }
    public bool isCountdownLoaded { get; set; }

    /// <summary>Shows the hits of every turn; null in modes without turns.</summary>
    public ComboTextEffect? comboTextEffectEachTurn { get; set; }

    private static IPlayerStorage Choices => DataStores.Instance.ProfileStore;

    private static bool IsAllowed(int kind) => GameConfig.CUSTOM_MAP_OR_SONG_ENABLE is var allowed && (allowed == GameConfig.ENABLE_ALL || allowed == kind);

    /// <summary>Returns a stored choice, or an empty text without one, and deletes it: it counts for one play and its replays.</summary>
    private static string TakeChoice(string kind, string own)
    {
        string chosen = PlayerProgressStore.GetItemInUse(kind, own);
        PlayerProgressStore.ClearItemInUse(kind);
        return chosen == own ? "" : chosen;
    }

    private static IEnumerator Fetch(string id, Action<MapData> use)
    {
        if (SongCatalogue.Current.Find(id) is { } song)
        {
            yield return PlayGate.Download(song);
            if (AssetDeliveryDownload.Instance.GetMap(song)?.Get<MapData>() is { } found)
            {
                use(found);
                yield break;
            }
        }

        ToastManager.Instance.showToast(TextTranslator.Translate("Download failed"));
    }

    private IEnumerator LoadCustomStage()
    {
        if (!IsAllowed(GameConfig.CUSTOM_MAP_ENABLE) || !PlaySetup.Current.PlayedRules.TakesOtherStage || !mapData!.isAllowChangeCharacter)
            yield break;
        if (PlaySetup.Current.StageId.Length == 0)
            PlaySetup.Current = PlaySetup.Current with { StageId = TakeChoice("MAP-", PlayerStorage.DefaultMap) };
        if (PlaySetup.Current.StageId is not { Length: > 0 } id)
            yield break;
        yield return Fetch(id, TakeStage);
    }

    private void TakeStage(MapData template)
    {
        characterSource = mapData!;
        characterSource.SetActive(false);
        mapData = template.Object.Clone(background).Need<MapData>();
        mapData.TakeSong(characterSource);
        mapData.TakeStory(characterSource);
        MusicPlayer.Free(template);
        isUseCustomMap = true;
    }

    private IEnumerator LoadCustomSong(MapData stage, Action<Song> play)
    {
        if (PlaySetup.Current.Own is { } own)
        {
            MusicPlayer.Free(stage);   // only the stage is needed
            stage.TakeSong(own.Chart);
            play(own.Song);
            isCustomSong = true;
            yield break;
        }

        if (!IsAllowed(GameConfig.CUSTOM_SONG_ENABLE) || !PlaySetup.Current.Rules.TakesOtherMusic)
            yield break;
        if (PlaySetup.Current.MusicId.Length == 0)
            PlaySetup.Current = PlaySetup.Current with { MusicId = TakeChoice("SONG-", OwnSong) };
        if (PlaySetup.Current.MusicId is not { Length: > 0 } id)
            yield break;
        yield return Fetch(id, found =>
        {
            MusicPlayer.Free(stage);
            stage.TakeSong(found);
            play(new(SongCatalogue.Current.Find(id)!));
            isCustomSong = true;
        });
    }

    /// <param name="characterSource">The song's own stage if another one is shown; null otherwise.</param>
    public virtual IEnumerator LoadMyPlayer(MapData? characterSource) =>
        LoadSinger(CharacterRole.Player, Choices.IsCharacterChanged ? SelectedCharacterResource.Instance.Player : null, characterSource);

    public virtual IEnumerator LoadCompanionPlayer(MapData? characterSource) =>
        LoadSinger(CharacterRole.Companion, Choices.IsCompanionChanged ? SelectedCharacterResource.Instance.Companion : null, characterSource);

    public virtual IEnumerator LoadOPPlayer(MapData? characterSource) =>
        LoadSinger(CharacterRole.Opponent, Choices.IsOpponentChanged ? SelectedCharacterResource.Instance.Opponent : null, characterSource);

    /// <summary>Runs the loading routine of a service up to the first loaded object, and passes that on if it has the wanted type.</summary>
    protected static IEnumerator TakeFirst<T>(IEnumerator loading, Action<T> use) where T : class
    {
        foreach (object? value in loading)
        {
            if (value is not ResourceLoadResult { LoadedObject: { } found })
            {
                yield return value;
                continue;
            }

            if ((found as T ?? (found as SceneObject)?.Get<T>() ?? (found as Component)?.Object as T) is { } wanted)
                use(wanted);
            yield break;
        }
    }

    private IEnumerator LoadSinger(CharacterRole role, InUseCharacterResource? chosen, MapData? source)
    {
        var stage = mapData!;
        if (stage.GetCharacter(role) is null)
            yield break;
        Character? guest = null;
        if (chosen is not null && stage.isAllowChangeCharacter)
        {
            yield return TakeFirst<Character>(Load((Cosmetic)role), template => guest = template.Object.Clone(active: false).Need<Character>());
            if (guest is not null)
            {
                guest.characterResource = chosen;
                if (guest is CharacterGif)
                    DebugLogger.Log($"Load {role} Gif");
                yield return guest.LoadCharacterResource();
            }
        }

        if (guest is CharacterGif { isLoaded: false })
            guest.Object.DestroyNow();   // without its pictures the place would stay empty
        else if (guest is not null)
            stage.ChangeCharacterInfo(stage.GetCharacter(role)!, guest, role);
        else if (source?.GetCharacter(role) is { } own)
            stage.ChangeCharacterInfo(stage.GetCharacter(role)!, own, role);

        var main = stage.GetCharacter(role)!;
        if (main.characterResource is null && SelectedCharacterResource.Instance.players?.characterResources.Find(known => known.Icon == main.icon) is { } itself)
            main.characterResource = InUseCharacterResource.ForStage(itself);   // so that it has the same skills as when the player chooses it
        main.SetActive(true);
        foreach (var singer in stage.GetSide(role).Append(main).Distinct().Where(s => s != guest))
            yield return singer.LoadCharacterResource();
    }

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
            yield return TakeFirst<TouchEffect>(Load(Cosmetic.TouchEffect), found =>
                stage.tapEffect = boxSquareTemplate.Need<BoxBase>().touchEffTemplate = boxSquareLongTemplate.Need<BoxBase>().touchEffTemplate = found.Object);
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

        // Copies, since colours and effects are chosen for this song alone.
        usualNotes ??= (boxSquareTemplate, boxSquareLongTemplate);
        boxSquareTemplate = (theme?.shortNote.Object ?? stage.shortNote ?? usualNotes.Value.Tap).Clone(stage.Object, active: false);
        boxSquareLongTemplate = (theme?.longNote.Object ?? stage.longNote ?? usualNotes.Value.Hold).Clone(stage.Object, active: false);
        ChangeTapArea(stage.tapArea, stage.perfectArea ?? stage.tapArea);
        ChangeTapArea(theme?.tapArea, theme?.tapArea);   // what the stage has hung beside its drums stays
        if (Choices.IsNoteChanged)
            PaintNotes();
        MakeNotePools();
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
        boxSquareTemplate.Need<BoxBase>().customColors = boxSquareLongTemplate.Need<BoxBase>().customColors = colours;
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
