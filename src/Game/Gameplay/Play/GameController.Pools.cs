/*
 * Supplies notes and hit effects from pools, so that playing reuses objects made during loading.
 * MakeNotePools must come first, since SpawnNoteObject and PrewarmPools both draw on fieldNotes.
 * Pools of effects are made on first request and kept by the id of their look. PrewarmPools sizes
 * them by the largest number of notes that fall within the time one object stays in use.
 */
using Engine;
using LanternBeat.Chart;
using LanternBeat.Tools;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

// Pools of notes and effects.
public partial class GameController
{
    private const float GradeTextSeconds = 1;

    public SceneObject boxSquareTemplate;
    public SceneObject boxSquareLongTemplate;

    /// <summary>Fallback for stages without a touch effect of their own.</summary>
    public SceneObject? touchEffectTemplate;

    public FieldNotes fieldNotes { get; private set; }

    public Dictionary<string, SceneObjectPool> touchEffectPoolHash { get; } = [];
    public Dictionary<string, SceneObjectPool> textScoreBonusEffectPoolHash { get; } = [];

    /// <summary>
    /// Without a special look for the tag, the common tap or hold template is used. A look with
    /// isShortNoteOnly turns a hold of 2 seconds into a tap, and CreateNote then sets its length to
    /// 0 by the same rule.
    /// </summary>
    public BoxBase SpawnNoteObject(float length, int noteId, string tag, bool own)
    {
        var looks = FindNoteLooks(noteId, tag, own);
        bool isLong = length > 0 && looks is not { isShortNoteOnly: true };
        var special = tag.Length > 0 ? looks?.GetNoteObject(isLong) : null;
        return fieldNotes.PoolOf(special ?? (isLong ? boxSquareLongTemplate : boxSquareTemplate), isLong).Take();
    }

    public SceneObjectPool GetTouchEffectPool(SceneObject look) =>
        EffectPool(touchEffectPoolHash, look.Need<TouchEffect>().id, look, Object);

    /// <param name="look">Null takes that of the stage.</param>
    public SceneObjectPool GetTextScoreEffectPool(TextScoreBonusEffect? look)
    {
        // The stage must be loaded even if a look is given, because its object becomes the parent.
        look ??= mapData?.textScoreBonusEffect ?? defaultTextScoreBonusEffect!;
        return EffectPool(textScoreBonusEffectPoolHash, look.id, look.Object, mapData!.Object);
    }

    /// <summary>Fills the pools during loading with as many objects as the song will need.</summary>
    public virtual void PrewarmPools()
    {
        // Seconds a note needs for the whole way: 12 units at 6 units per second take 2, so the
        // pools must hold the most notes found within 2 seconds. The speed must be set before.
        float travel = side.WholeWay / boxSpeed;
        fieldNotes.Taps.Prewarm(musicController.GetMaxNoteByTag("", 0, travel));
        fieldNotes.Holds.Prewarm(musicController.GetMaxNoteByTag("", 1, travel));
        if (FindTextLook() is { } text)
            Prewarm(GetTextScoreEffectPool(text), text.Object, mapData!.Object, musicController.GetMaxNoteByTag("", -1, GradeTextSeconds));
        if ((mapData?.tapEffect ?? touchEffectTemplate) is { } effect)
            PrewarmTouchEffect(effect, "", -1);
        PrewarmSpecialNotes(travel);
    }

    private TextScoreBonusEffect? FindTextLook() => mapData?.textScoreBonusEffect ?? defaultTextScoreBonusEffect;

    private void MakeNotePools() => fieldNotes = new(this, boxSquareTemplate, boxSquareLongTemplate);

    private void PrewarmSpecialNotes(float travel)
    {
        foreach (string tag in mapData?.noteMappingData?.listNotePrefab.Select(looks => looks.tag).Distinct() ?? [])
        {
            if (FindNoteLooks(0, tag, own: true) is not { } looks)
                continue;
            PrewarmSpecialNote(looks, isLong: false, travel);
            // Such looks never appear as holds, so a pool for them would stay unused.
            if (!looks.isShortNoteOnly)
                PrewarmSpecialNote(looks, isLong: true, travel);
        }
    }

    private void PrewarmSpecialNote(NoteMappingPrefab looks, bool isLong, float travel)
    {
        if (looks.GetNoteObject(isLong) is not { } look)
            return;
        fieldNotes.PoolOf(look, isLong).Prewarm(musicController.GetMaxNoteByTag(looks.tag, isLong ? 1 : 0, travel));
        if (look.Need<BoxBase>().touchEffTemplate is { } effect)
            PrewarmTouchEffect(effect, looks.tag, isLong ? 1 : 0);
    }

    private void PrewarmTouchEffect(SceneObject look, string tag, int longNoteFilter)
    {
        // An effect occupies its object for effect.time, so that is the span to count over, not
        // the travel time.
        if (SettingController.IsShowNoteSplash && look.Get<TouchEffect>() is { } effect)
            Prewarm(GetTouchEffectPool(look), look, Object, musicController.GetMaxNoteByTag(tag, longNoteFilter, effect.time));
    }

    private void Prewarm(SceneObjectPool pool, SceneObject look, SceneObject parent, int count) =>
        StartRoutine(pool.PrewarmAsync(look, parent, count));

    /// <summary>
    /// Look and parent matter only for the first request of an id; later ones get the existing
    /// pool.
    /// </summary>
    private static SceneObjectPool EffectPool(Dictionary<string, SceneObjectPool> pools, string id, SceneObject look, SceneObject parent)
    {
        if (!pools.TryGetValue(id, out var pool))
        {
            // Switching a new object on and off leaves it hidden and moves the work of its first
            // activation to this moment.
            pools[id] = pool = new(static made =>
            {
                made.SetActive(true);
                made.SetActive(false);
            });
            pool.CreateItem(look, parent);
        }

        return pool;
    }
}
