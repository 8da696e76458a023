/*
 * Triggers the drum animations of the tap line and controls the drums' draw order, scale and
 * alpha. The public animation methods each pass a prebuilt table of names to Trigger, which picks
 * the entry for lane and area. Creation records the draw orders that the offset methods later
 * build on, so the record must match the drum lists.
 */
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>The row of drums on the tap line.</summary>
[ForStages]
public sealed class TapAreaController : Component
{
    private const string SecondArea = "NoteUp";

    // Created once, so that hits allocate no strings.
    private static readonly string[] Touch = Names("Touch");
    private static readonly string[] Miss = Names("Miss");
    private static readonly string[] LongTouch = Names("LongTouch");
    private static readonly string[] EndLongTouch = Names("EndLongTouch");

    public Animator? animator;

    /// <summary>Minimum alpha for players who want translucent drums, since dark drums would vanish on dark lanes.</summary>
    public float leastAlpha;

    // The drums, in two layers.
    public List<Sprite> sNotesLayer1 = [], sNotesLayer2 = [];

    private List<int> baseOrdersLayer1 = [], baseOrdersLayer2 = [];

    /// <summary>
    /// Must run again after drums are added to a layer, since Shift reads one recorded order for
    /// each drum.
    /// </summary>
    public void PrepareSortingOrderLayer()
    {
        baseOrdersLayer1 = sNotesLayer1.ConvertAll(static s => s.order);
        baseOrdersLayer2 = sNotesLayer2.ConvertAll(static s => s.order);
    }

    public void ChangeSortingOrderLayer1ByOffset(int offset) => Shift(sNotesLayer1, baseOrdersLayer1, offset);

    public void ChangeSortingOrderLayer2ByOffset(int offset) => Shift(sNotesLayer2, baseOrdersLayer2, offset);

    public void ChangeLayer1(int order) => sNotesLayer1.ForEach(s => s.order = order);

    public void ChangeLayer2(int order) => sNotesLayer2.ForEach(s => s.order = order);

    public void UpdateTransparent(float alpha)
    {
        alpha = Math.Max(alpha, leastAlpha);
        sNotesLayer1.ForEach(s => s.Alpha = alpha);
        sNotesLayer2.ForEach(s => s.Alpha = alpha);
    }

    /// <summary>Whether an object is one of the drums, and not something placed next to them.</summary>
    public bool IsDrum(SceneObject o) => sNotesLayer1.Exists(s => s.Object == o) || sNotesLayer2.Exists(s => s.Object == o);

    public void PlayTouchAnim(int lane, bool secondArea) => Trigger(Touch, lane, secondArea);

    public void PlayMissAnim(int lane, bool secondArea) => Trigger(Miss, lane, secondArea);

    public void StartLongTouchAnim(int lane, bool secondArea) => Trigger(LongTouch, lane, secondArea);

    public void EndLongTouchAnim(int lane, bool secondArea) => Trigger(EndLongTouch, lane, secondArea);

    protected override void OnCreate()
    {
        PrepareSortingOrderLayer();
        foreach (var drum in sNotesLayer1.Concat(sNotesLayer2))
            drum.Object.LocalScale = new(GameConfig.NOTE_SCALE_RATIO, GameConfig.NOTE_SCALE_RATIO, 1);
    }

    protected override void OnStart() => animator ??= Object.Get<Animator>();

    /// <summary>
    /// Entries 0 to 3 belong to the first area and 4 to 7 to the second: Touch0 to Touch3, then
    /// NoteUpTouch0 to NoteUpTouch3.
    /// </summary>
    private static string[] Names(string movement) =>
        [.. Enumerable.Range(0, 8).Select(i => (i < 4 ? "" : SecondArea) + movement + i % 4)];

    /// <summary>
    /// Offsets count from the recorded orders and don't add up: a recorded 5 becomes 15 with offset
    /// 10, and 5 again with offset 0.
    /// </summary>
    private static void Shift(List<Sprite> drums, List<int> orders, int offset)
    {
        for (int i = 0; i < drums.Count; i++)
            drums[i].order = offset + orders[i];
    }

    /// <summary>
    /// Lane 6 in the second area gives 6 % 4 + 4 = 6, the third name of that area. Without an
    /// animator nothing happens.
    /// </summary>
    private void Trigger(string[] names, int lane, bool secondArea) => animator?.SetTrigger(names[lane % 4 + (secondArea ? 4 : 0)]);
}
