using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>
/// One side of the field. Its notes appear in the lanes, move with their container, are hit on the line and disappear behind it.
/// All heights are local, so a side can be placed anywhere, even upside down for a player who sits opposite. Parts that a
/// template leaves out are replaced by empty objects.
/// </summary>
public sealed class FieldSide : Component
{
    private const float DrumDepth = 0.18f;
    private const float DrumSeconds = 0.1f;

    /// <summary>Whether notes rise to the line instead of falling.</summary>
    public bool rises;

    /// <summary>Scale of its notes.</summary>
    public float noteScale = 1;

    /// <summary>The tap line, and parent of the drums.</summary>
    [AllowNull] public SceneObject line;
    public TapAreaController? drums;

    /// <summary>Drums by lane, for rows of drums without a <see cref="TapAreaController"/>.</summary>
    public List<ImageAnimate> plainDrums = [];

    /// <summary>Parent of the notes. It moves with the song.</summary>
    [AllowNull] public SceneObject container;

    /// <summary>Where the notes of each lane appear.</summary>
    public List<SceneObject> lanes = [];

    // Upper and lower edge of the field.
    [AllowNull] public SceneObject top, bottom;

    /// <summary>Cloth below the lanes, if it can grow; otherwise null.</summary>
    public LaneCloth? cloth;

    /// <summary>World position of the line, read once a frame.</summary>
    public Vector3 LinePosition { get; private set; }

    /// <summary>Distance from where notes spawn to the line, in units.</summary>
    public float Travel => Math.Abs(Start - line.LocalPosition.Y);

    /// <summary>Distance from where notes spawn to where they leave the field, in units.</summary>
    public float FullTravel => Math.Abs(Start - Exit.LocalPosition.Y);

    /// <summary>Effect of the last perfect hit in each lane. It goes on while the note is held.</summary>
    public TouchEffect?[] Effects { get; } = new TouchEffect?[4];

    /// <summary>Whether notes rise on the screen. On a side that stands upside down, falling notes do.</summary>
    public bool IsSeenRising => line.Position.Y > lanes[0].Position.Y;

    /// <summary>World position of the middle between its drums.</summary>
    internal Vector2 Middle => new((lanes[0].Position.X + lanes[^1].Position.X) / 2, LinePosition.Y);

    private float Start => lanes[0].LocalPosition.Y;

    private SceneObject Exit => rises ? top : bottom;

    // Direction in which notes move: 1 is up.
    private float Direction => rises ? 1 : -1;

    protected override void OnCreate()
    {
        line ??= Place();
        container ??= Place();
        top ??= Place();
        bottom ??= Place();
        if (lanes.Count == 0)
            lanes = [Object, Object, Object, Object];
    }

    private SceneObject Place() => new("Place", Object);

    /// <summary>Returns how far a height is behind the line, in units; negative before it.</summary>
    public float Past(float height) => (height - line.LocalPosition.Y) * Direction;

    /// <summary>Returns how far a height is behind the edge at which notes leave, in units; negative before it.</summary>
    public float PastExit(float height) => (height - Exit.LocalPosition.Y) * Direction;

    public bool IsInSight(float height) => height >= bottom.LocalPosition.Y && height <= top.LocalPosition.Y;

    /// <summary>Returns the height in the container for a note that reaches the line after this distance.</summary>
    internal float PlaceOf(float distance) => Start - distance * Direction;

    /// <summary>Moves the container, so that notes with this distance are on the line.</summary>
    internal void Place(float distance) => container.LocalPosition.Y = line.LocalPosition.Y - Start + distance * Direction;

    /// <summary>Uses other drums.</summary>
    internal void TakeDrums(SceneObject fresh)
    {
        (line, drums) = (fresh, fresh.Get<Animator>() is null ? null : fresh.Get<TapAreaController>());
        plainDrums.Clear();
        fresh.GetAllBelow(plainDrums);
    }

    /// <summary>Strikes a drum.</summary>
    public void PlayTouchAnim(int lane)
    {
        if (drums is not null)
            drums.PlayTouchAnim(lane, rises);
        else if (PlainDrum(lane) is { } drum)
            Strike(drum, stays: false);
    }

    /// <summary>Touches a drum without a hit.</summary>
    public void PlayTouchAnimMiss(int lane)
    {
        if (drums is not null)
            drums.PlayMissAnim(lane, rises);
        else
            PlainDrum(lane)?.Play("press");
    }

    /// <summary>Lights a drum up until <see cref="StopLoopTouchAnime"/>.</summary>
    /// <param name="repeatsEffect">Whether the effect of the hit goes on, too.</param>
    public void StartLoopTouchAnim(int lane, bool repeatsEffect)
    {
        if (drums is not null)
            drums.StartLongTouchAnim(lane, rises);
        else if (PlainDrum(lane) is { } drum)
            Strike(drum, stays: true);
        if (repeatsEffect)
            HeldEffect(lane)?.PlayLongStart(lane);
    }

    public void StopLoopTouchAnime(int lane, bool repeatsEffect)
    {
        if (repeatsEffect)
            HeldEffect(lane)?.PlayLongEnd(lane);
        if (drums is not null)
        {
            drums.EndLongTouchAnim(lane, rises);
        }
        else if (PlainDrum(lane) is { } drum)
        {
            drum.Stop();
            drum.Object.MoveTo(drum.Object.LocalPosition with { Y = 0 }, DrumSeconds);
        }
    }

    private void Strike(ImageAnimate drum, bool stays)
    {
        drum.isLoop = stays;
        drum.Play();
        var rest = drum.Object.LocalPosition with { Y = 0 };
        drum.Object.MoveTo(rest with { Y = DrumDepth * Direction }, DrumSeconds, then: stays ? null : () => drum.Object.MoveTo(rest, DrumSeconds));
    }

    private ImageAnimate? PlainDrum(int lane) => lane >= 0 && lane < plainDrums.Count ? plainDrums[lane] : null;

    /// <summary>Returns the effect of the last perfect hit in a lane; null if it has been reused in another lane since.</summary>
    private TouchEffect? HeldEffect(int lane) => Effects[lane % 4].Alive() is { } effect && effect.Lane == lane % 4 ? effect : null;

    internal void Read() => LinePosition = line.Position;

    /// <summary>Adapts the edges to a view of another size than the layout was made for.</summary>
    internal void Spread(float scale)
    {
        top.LocalPosition.Y *= scale;
        bottom.LocalPosition.Y *= scale;
    }
}
