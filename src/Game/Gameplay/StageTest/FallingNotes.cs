/*
 * Moves an endless row of notes to the tap line by Time.SinceStart and animates drums and singer
 * as they arrive. OnUpdate first places the notes around next, the first one not yet hit, then
 * hits those that are due. Lane, turn and hold follow from a note's number, so pooled objects can
 * be reused freely.
 */
using Engine;

namespace LanternBeat.Gameplay.StageTest;

/// <summary>Notes without a song, that reach the tap line on the beat. Each of them is used again.</summary>
public sealed class FallingNotes : Component
{
    private const float Step = 0.25f;   // seconds from note to note
    private const float Ahead = 1.6f;
    private const int HoldEvery = 8;
    private const float Hold = 0.4f;

    private static readonly string[] Touch = ["Touch0", "Touch1", "Touch2", "Touch3"];
    private static readonly string[] Sing = ["Sing0", "Sing1", "Sing2", "Sing3"];

    /// <summary>The sleeping template.</summary>
    public SceneObject note;

    public Animator drums;
    public Animator singer;

    /// <summary>By lane.</summary>
    public List<Picture> heads, bodies, ends;

    /// <summary>Singers take turns of this many notes; this one begins with turn 0 or 1.</summary>
    public int turn = 16, first;

    /// <summary>Units a second.</summary>
    public float speed = 4;

    private readonly List<SceneObject> pool = [];
    private readonly List<Particles> bursts = [];
    private int next;

    protected override void OnStart()
    {
        // (1.6 + 0.4) / 0.25 + 2 gives 10 objects, as many as OnUpdate places numbers, so no two
        // notes share one.
        for (int i = 0; i < (int)((Ahead + Hold) / Step) + 2; i++)
            pool.Add(note.Clone(Object, active: false));
        drums.Object.GetAllBelow(bursts);
    }

    protected override void OnUpdate()
    {
        // Past numbers stay included so that holds can run out and their objects get hidden.
        for (int number = Math.Max(0, next - 4); number < next + (int)(Ahead / Step); number++)
            Place(pool[number % pool.Count], number);
        // A slow frame can make several notes due at once.
        for (; next * Step <= Time.SinceStart; next++)
            Hit(next);
    }

    /// <summary>
    /// Whole-number division, from left to right: numbers 0 to 5 give lanes 0, 2, 0, 3, 1, 3.
    /// </summary>
    private static int Lane(int number) => number * 7 / 3 % 4;

    private bool IsMine(int number) => number / turn % 2 == first;

    private static bool IsHold(int number) => number % HoldEvery == HoldEvery - 1;

    private void Hit(int number)
    {
        if (!IsMine(number))
            return;
        drums.SetTrigger(Touch[Lane(number)]);
        singer.SetTrigger(Sing[Lane(number)]);
        if (bursts.Count > 0)
            bursts[Lane(number)].Play();
    }

    private void Place(SceneObject o, int number)
    {
        float away = (float)(number * Step - Time.SinceStart);
        // A hold 1 s away has its full 0.4 s left; 0.1 s after arrival it has 0.3 s, or 1.2 units
        // at speed 4. Other notes vanish on arrival.
        float left = IsHold(number) ? Math.Min(away + Hold, Hold) : away;
        o.SetActive(IsMine(number) && left > 0);
        if (!o.IsActive)
            return;

        int lane = Lane(number);
        o.LocalPosition = new(drums.Object.Children[lane].LocalPosition.X, Math.Max(0, away) * speed, 0);
        var (body, end) = (o.Children[0].Get<Sprite>()!, o.Children[1].Get<Sprite>()!);
        o.Children[2].Get<Sprite>()!.picture = heads[lane];
        o.Children[0].SetActive(IsHold(number));
        o.Children[1].SetActive(IsHold(number));
        (body.picture, end.picture) = (bodies[lane], ends[lane]);
        body.size.Y = left * speed;
        o.Children[1].LocalPosition.Y = left * speed;
    }
}
