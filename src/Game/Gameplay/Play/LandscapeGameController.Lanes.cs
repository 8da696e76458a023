using System.Numerics;
using Engine;

namespace LanternBeat.Gameplay;

// Three ways to play: all lanes on one side, two under each thumb, or a quarter of the screen for each.
public partial class LandscapeGameController
{
    private const int Quarters = 3;

    // Lanes of the player and of the opponent, for each way to play.
    public List<SceneObject> defaultBoxPos1_control1 = [], defaultBoxPos2_control1 = [];
    public List<SceneObject> defaultBoxPos1_control2 = [], defaultBoxPos2_control2 = [];
    public List<SceneObject> defaultBoxPos1_control3 = [], defaultBoxPos2_control3 = [];

    /// <summary>Shows the quarters.</summary>
    public SceneObject tapAreaControl3;

    /// <summary>The cloths of each way to play, laid out as if they were seen without a camera.</summary>
    public List<SceneObject> fields = [];

    /// <summary>How far beside a lane a touch still means it, in units.</summary>
    public float laneHalfWidth { get; private set; } = BoxBase.SIZE_X;

    /// <summary>The cloths in use.</summary>
    private SceneObject Field => fields[Scheme is 2 or Quarters ? Scheme - 1 : 0];

    /// <summary>The camera is further away than in the layout, so everything grows to fill the same part of the view.</summary>
    private float Growth => Screen.UnitPixels / mainCamera.Zoom;

    /// <summary>The lane under a touch, or -1 between lanes.</summary>
    public override int GetLanePress(float x, bool secondArea = false)
    {
        if (Scheme == Quarters)
            return x <= -halfViewWidth / 2 ? 0 : x <= 0 ? 1 : x <= halfViewWidth / 2 ? 2 : 3;
        for (int i = 0; i < defaulBoxPos.Count; i++)
            if (Math.Abs(defaulBoxPos[i].Position.X - x) <= laneHalfWidth)
                return i;
        return -1;
    }

    /// <summary>Where there are quarters, every height counts, and where thumbs and drums are at different ends.</summary>
    public override bool IsPressLine(float x, float y) => (y <= 0 || isNoteDownToUp || Scheme == Quarters) && GetLanePress(x) >= 0;

    public override Vector3 ToJudgePoint(Vector3 point)
    {
        var onLine = base.ToJudgePoint(point);
        return Scheme == Quarters ? onLine with { X = defaulBoxPos[GetLanePress(point.X)].Position.X } : onLine;
    }

    /// <summary>Fingers rest between lanes that lie apart; moving there means nothing.</summary>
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

    /// <summary>Whatever happens to the cloth, lanes are measured beside their drums.</summary>
    private static void Keep(FieldSide on) => on.lanes.ForEach(lane => lane.SetParent(on.container.Parent, stayInPlace: true));
}
