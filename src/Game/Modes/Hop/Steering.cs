using System.Numerics;
using Engine;
using LanternBeat.Tools;

namespace Plinkrow;

/// <summary>
/// Where the ball is wanted. It is where the mouse is, a finger drags it from where it is, keys send it to a lane or let it glide.
/// Who lets go changes nothing.
/// </summary>
public sealed class Steering
{
    private const int Mouse = 0;
    private const int Nobody = -1;

    // Keys that steer press no button, so they touch a place where there is none.
    private static readonly Vector2 Nowhere = new(0, -100000);
    private static readonly Key[] Lanes = [Key.D, Key.F, Key.Space, Key.J, Key.K];
    private static readonly Key[] Arrows = [Key.Left, Key.Right, Key.Up, Key.Down];

    private int finger = Nobody;
    private float grip;   // from the finger to the ball

    /// <summary>Across the river, in units.</summary>
    public float Target { get; private set; }

    /// <summary>-1 or 1 while an arrow is held.</summary>
    public int Glide { get; private set; }

    /// <summary>To be called whenever a play begins or goes on.</summary>
    public static void TakeKeys()
    {
        foreach (var key in Lanes)
            Input.SetLane(key, Nowhere);
        foreach (var key in Arrows)
            Input.SetLane(key, Nowhere);
    }

    /// <summary>Reads what has happened since the last frame.</summary>
    /// <param name="ball">Where it is, across the river.</param>
    /// <param name="unit">Pixels of the layout for one unit in its row.</param>
    public void Read(float ball, float unit)
    {
        float reach = SettingController.PlayerSensitivity / LevelGenTable.DefaultSensitivity / unit;
        if (Input.PointerMoved && Input.Pointer is { } pointer)
            Send(pointer.X * reach);
        foreach (var touch in Input.Touches)
            if (touch.Finger != Mouse && touch.Position != Nowhere)
                Drag(touch, touch.Position.X * reach, ball);
        for (int lane = 0; lane < Lanes.Length; lane++)
            if (Input.WentDown(Lanes[lane]))
                Send(LevelGenTable.LaneX(lane));
        Glide = (Input.IsHeld(Key.Right) ? 1 : 0) - (Input.IsHeld(Key.Left) ? 1 : 0);
    }

    public void Send(float x) => Target = Math.Clamp(x, -LevelGenTable.RiverHalf, LevelGenTable.RiverHalf);

    private void Drag(in Touch touch, float x, float ball)
    {
        if (touch.Phase == TouchPhase.Began)
            (finger, grip) = (touch.Finger, ball - x);
        else if (touch.Finger != finger)
            return;
        else if (touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled)
            finger = Nobody;
        else if (touch.Phase == TouchPhase.Moved)
            Send(x + grip);
    }
}
