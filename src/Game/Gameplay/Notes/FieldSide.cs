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

    /// <summary>Distance from where notes appear to the line, in units.</summary>
    public float Way => Math.Abs(Start - line.LocalPosition.Y);

    /// <summary>Distance from where notes appear to where they leave the field, in units.</summary>
    public float WholeWay => Math.Abs(Start - Exit.LocalPosition.Y);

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
    internal float PlaceOf(float way) => Start - way * Direction;

    /// <summary>Moves the container, so that notes with this distance are on the line.</summary>
    internal void Place(float way) => container.LocalPosition.Y = line.LocalPosition.Y - Start + way * Direction;

    /// <summary>Uses other drums.</summary>
    internal void TakeDrums(SceneObject fresh)
    {
        (line, drums) = (fresh, fresh.Get<Animator>() is null ? null : fresh.Get<TapAreaController>());
        plainDrums.Clear();
        fresh.GetAllBelow(plainDrums);
    }

    internal void Read() => LinePosition = line.Position;

    /// <summary>Adapts the edges to a view of another size than the layout was made for.</summary>
    internal void Spread(float scale)
    {
        top.LocalPosition.Y *= scale;
        bottom.LocalPosition.Y *= scale;
    }
}
