using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>
/// One side of the field: its notes appear in the lanes, follow the song with their container, are hit on the line and leave
/// behind it. Heights are measured beside each other, so a side may stand anywhere, also upside down for a player opposite.
/// What is left out is there, but nothing is seen of it.
/// </summary>
public sealed class FieldSide : Component
{
    /// <summary>Notes rise to the line instead of falling.</summary>
    public bool rises;

    /// <summary>How large its notes are.</summary>
    public float noteScale = 1;

    /// <summary>Holds the drums.</summary>
    [AllowNull] public SceneObject line;
    public TapAreaController? drums;

    /// <summary>By lane, for drums that nothing else moves.</summary>
    public List<ImageAnimate> plainDrums = [];

    /// <summary>Holds the notes.</summary>
    [AllowNull] public SceneObject container;

    /// <summary>Where the notes of each lane appear.</summary>
    public List<SceneObject> lanes = [];

    // The edges of the field.
    [AllowNull] public SceneObject top, bottom;

    /// <summary>Below the lanes, where it can grow.</summary>
    public LaneCloth? cloth;

    /// <summary>In the world, as it was in this frame.</summary>
    public Vector3 LinePosition { get; private set; }

    /// <summary>From where notes appear to the line, in units.</summary>
    public float Way => Math.Abs(Start - line.LocalPosition.Y);

    /// <summary>From where notes appear to where they are gone.</summary>
    public float WholeWay => Math.Abs(Start - Exit.LocalPosition.Y);

    /// <summary>By lane, the effect of the last perfect hit, which goes on while the note is held.</summary>
    public TouchEffect?[] Effects { get; } = new TouchEffect?[4];

    /// <summary>Whoever looks sees its notes rise, be it that the side is upside down.</summary>
    public bool IsSeenRising => line.Position.Y > lanes[0].Position.Y;

    /// <summary>Between its drums, in the world.</summary>
    internal Vector2 Middle => new((lanes[0].Position.X + lanes[^1].Position.X) / 2, LinePosition.Y);

    private float Start => lanes[0].LocalPosition.Y;

    private SceneObject Exit => rises ? top : bottom;

    // Which way notes go.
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

    /// <summary>How far a height is behind the line, in units; negative before it.</summary>
    public float Past(float height) => (height - line.LocalPosition.Y) * Direction;

    /// <summary>How far a height is behind the edge at which notes leave.</summary>
    public float PastExit(float height) => (height - Exit.LocalPosition.Y) * Direction;

    public bool IsInSight(float height) => height >= bottom.LocalPosition.Y && height <= top.LocalPosition.Y;

    /// <summary>Where a note is in the container that comes to the line after a way.</summary>
    internal float PlaceOf(float way) => Start - way * Direction;

    /// <summary>Lets the container lie so that what has gone the way is on the line.</summary>
    internal void Place(float way) => container.LocalPosition.Y = line.LocalPosition.Y - Start + way * Direction;

    /// <summary>Plays on other drums.</summary>
    internal void TakeDrums(SceneObject fresh)
    {
        (line, drums) = (fresh, fresh.Get<Animator>() is null ? null : fresh.Get<TapAreaController>());
        plainDrums.Clear();
        fresh.GetAllBelow(plainDrums);
    }

    internal void Read() => LinePosition = line.Position;

    /// <summary>Fits a view that is larger than the one it was laid out for.</summary>
    internal void Spread(float scale)
    {
        top.LocalPosition.Y *= scale;
        bottom.LocalPosition.Y *= scale;
    }
}
