using System.Numerics;
using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>What a hit shows: an effect on its drum, and a text with its grade. Both come from pools.</summary>
public sealed class HitEffects(GameController play)
{
    private const float GradeTextSeconds = 1;
    private const float GradeBelowDrums = 1.15f;   // if notes rise
    private const float GradeAboveDrums = 3;   // if the height of the line is fixed
    private const float GradeOverLine = 2.2f;   // minimum, if the player can raise the line

    // By the id of the effect.
    private readonly Dictionary<string, SceneObjectPool> touchEffectPoolHash = [], textScoreBonusEffectPoolHash = [];
    private TextScoreBonusEffect? shownGrade;
    private int gradeEffectSerial;   // newer grades lie above older ones

    /// <summary>World position of grades.</summary>
    public Vector3 textEffectPosition { get; set; }

    /// <summary>Lowest place for a grade, so that it doesn't hide drums that the player has raised.</summary>
    private float LowestGrade => play.side.cloth is null || play.isNoteDownToUp ? float.MinValue : play.side.LinePosition.Y + GradeOverLine;

    private TextScoreBonusEffect? GradeLook => play.mapData?.textScoreBonusEffect ?? play.defaultTextScoreBonusEffect;

    private SceneObject? TouchLook => play.mapData?.tapEffect ?? play.touchEffectTemplate;

    /// <summary>Shows an effect where a note crosses the line.</summary>
    /// <param name="remember">Whether the effect can go on while the note is held.</param>
    public void addTouchEffect(BoxBase note, bool remember)
    {
        if (!Settings.IsShowNoteSplash || (note.touchEffTemplate ?? TouchLook) is not { } look || look.Get<TouchEffect>() is null)
            return;
        var pool = GetTouchEffectPool(look);
        if (pool.Spawn() is not { } shown)
            return;
        shown.LocalPosition = new(note.boxPosition.X, note.side.LinePosition.Y, 0);
        var effect = shown.Need<TouchEffect>();
        effect.SetEffectDirection(note.side.IsSeenRising);
        effect.Play(note.animIndex);
        pool.ReleaseDelayed(shown, effect.time);
        if (remember)
            note.side.Effects[note.animIndex % 4] = effect;
    }

    /// <summary>Returns a text for a grade, at its place.</summary>
    /// <param name="look">Null takes that of the stage.</param>
    internal TextScoreBonusEffect? SpawnGrade(TextScoreBonusEffect? look)
    {
        if ((look ?? GradeLook) is not { } found || GetGradePool(found).Spawn() is not { } text)
            return null;
        text.Position = textEffectPosition with { Y = Math.Max(textEffectPosition.Y, LowestGrade) };
        return text.Get<TextScoreBonusEffect>();
    }

    /// <param name="milliseconds">How late the hit was; null shows no timing.</param>
    internal void ShowGrade(TextScoreBonusEffect? text, TouchGrade grade, int combo, float? milliseconds)
    {
        shownGrade = text;
        text?.PlayEffectByState(grade, combo, milliseconds, ++gradeEffectSerial);
    }

    /// <summary>Removes the last grade, because a miss has followed it.</summary>
    internal void HideGrade() => shownGrade.Alive()?.Leave();

    /// <summary>Shows grades where the stage has placed its own grade text, unless the mode fixes their place.</summary>
    internal void TakeGradePlace(MapData stage)
    {
        if ((stage.textScoreBonusEffect ??= play.defaultTextScoreBonusEffect) is { Object: var grade })
            textEffectPosition = grade.Position;
        if (play.isNoteDownToUp)
            textEffectPosition = textEffectPosition with { Y = play.tapAreaPositionY - GradeBelowDrums };
        else if (play.lineHeight != 0)
            textEffectPosition = new(play.side.Middle.X, play.lineHeight + GradeAboveDrums, 0);
    }

    /// <summary>Fills the pools during loading with as many effects as the song will need at the same time.</summary>
    internal void Prewarm()
    {
        PrewarmGrades(play.musicController.GetMaxNoteByTag("", -1, GradeTextSeconds));
        if (TouchLook is { } look)
            PrewarmTouchEffect(look, "", -1);
    }

    internal void PrewarmGrades(int count)
    {
        if (GradeLook is { } look)
            play.StartRoutine(GetGradePool(look).PrewarmAsync(look.Object, play.mapData!.Object, count));
    }

    /// <param name="tag">Tag of the notes that have this effect.</param>
    /// <param name="longNoteFilter">0 for taps, 1 for holds, -1 for both.</param>
    internal void PrewarmTouchEffect(SceneObject look, string tag, int longNoteFilter)
    {
        if (Settings.IsShowNoteSplash && look.Get<TouchEffect>() is { } effect)
            play.StartRoutine(GetTouchEffectPool(look).PrewarmAsync(look, play.Object, play.musicController.GetMaxNoteByTag(tag, longNoteFilter, effect.time)));
    }

    private SceneObjectPool GetTouchEffectPool(SceneObject look) => EffectPool(touchEffectPoolHash, look.Need<TouchEffect>().id, look, play.Object);

    private SceneObjectPool GetGradePool(TextScoreBonusEffect look) => EffectPool(textScoreBonusEffectPoolHash, look.id, look.Object, play.mapData!.Object);

    private static SceneObjectPool EffectPool(Dictionary<string, SceneObjectPool> pools, string id, SceneObject look, SceneObject parent)
    {
        if (!pools.TryGetValue(id, out var pool))
        {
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
