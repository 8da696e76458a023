using System.Numerics;
using Engine;

namespace LanternBeat.Gameplay;

// Three control schemes: all lanes on one side, two lanes under each thumb, or a quarter of the screen for each lane.
public partial class LandscapeGameController
{
    private const int Quarters = 3;

    // Lanes of the player and of the opponent for each control scheme.
    public List<SceneObject> defaultBoxPos1_control1 = [], defaultBoxPos2_control1 = [];
    public List<SceneObject> defaultBoxPos1_control2 = [], defaultBoxPos2_control2 = [];
    public List<SceneObject> defaultBoxPos1_control3 = [], defaultBoxPos2_control3 = [];

    /// <summary>Marks the quarters of the third scheme.</summary>
    public SceneObject tapAreaControl3;

    /// <summary>Field of each control scheme, in units of the layout. <see cref="Growth"/> fits them to the camera.</summary>
    public List<SceneObject> fields = [];

    /// <summary>Largest distance between a touch and the lane that it plays, in units.</summary>
    public float laneHalfWidth { get; private set; } = BoxBase.SIZE_X;

    /// <summary>Field of the current control scheme.</summary>
    private SceneObject Field => fields[Scheme is 2 or Quarters ? Scheme - 1 : 0];

    /// <summary>Scale that makes up for the camera, which is further away than in the layout.</summary>
    private float Growth => Screen.UnitPixels / mainCamera.Zoom;

    /// <summary>Returns the lane under a touch, or -1 between lanes.</summary>
    public override int GetLanePress(float x, FieldSide on)
    {
        if (Scheme == Quarters)
            return x <= -halfViewWidth / 2 ? 0 : x <= 0 ? 1 : x <= halfViewWidth / 2 ? 2 : 3;
        for (int i = 0; i < defaulBoxPos.Count; i++)
            if (Math.Abs(defaulBoxPos[i].Position.X - x) <= laneHalfWidth)
                return i;
        return -1;
    }

    /// <summary>
    /// Whether a touch at this place is meant for notes: in a lane and in the lower half; at any height with quarters, or with
    /// rising notes, whose drums are at the upper edge.
    /// </summary>
    public override bool IsPressLine(float x, float y) => (y <= 0 || isNoteDownToUp || Scheme == Quarters) && GetLanePress(x, side) >= 0;

    public override Vector3 ToJudgePoint(Vector3 point)
    {
        var onLine = base.ToJudgePoint(point);
        return Scheme == Quarters ? onLine with { X = defaulBoxPos[GetLanePress(point.X, side)].Position.X } : onLine;
    }

    /// <summary>Always false: with lanes that lie apart, fingers also move to rest between them.</summary>
    public override bool CanSlideTap() => false;

    private void SelectControlPositions()
    {
        (side.lanes, otherSide!.lanes) = Scheme switch
        {
            2 => (defaultBoxPos1_control2, defaultBoxPos2_control2),
            Quarters => (defaultBoxPos1_control3, defaultBoxPos2_control3),
            _ => (defaultBoxPos1_control1, defaultBoxPos2_control1),
        };
        foreach (var field in fields)
            field.SetActive(field == Field);
        tapAreaControl3.SetActive(Scheme == Quarters);
        SpreadLanes();
    }

    private void SpreadLanes()
    {
        foreach (var field in fields.Append(tapAreaControl3))
            field.LocalScale = new(Growth, isNoteDownToUp ? -Growth : Growth, 1);
        Keep(side);
        Keep(otherSide!);
        laneHalfWidth = (defaulBoxPos[1].Position.X - defaulBoxPos[0].Position.X) / 2;
    }

    /// <summary>Gives the lanes the same parent as the notes, so that their places can be compared.</summary>
    private static void Keep(FieldSide on) => on.lanes.ForEach(lane => lane.SetParent(on.container.Parent, stayInPlace: true));
}
