using System.Numerics;
using Engine;
using LanternBeat.Core;

namespace Plinkrow;

/// <summary>
/// Reads where the player wants the ball. It goes to the mouse, follows the movement of a finger, jumps to the lane of a key, or glides
/// while an arrow key is held. When a finger or key is released, the ball stays where it is.
/// </summary>
public sealed class Steering
{
    private const int Mouse = 0;
    private const int Nobody = -1;

    // Lane keys act as touches. These touch a place far outside the screen, so that steering presses no button.
    private static readonly Vector2 Nowhere = new(0, -100000);
    private static readonly Key[] Lanes = [Key.D, Key.F, Key.Space, Key.J, Key.K];
    private static readonly Key[] Arrows = [Key.Left, Key.Right, Key.Up, Key.Down];

    private int finger = Nobody;
    private float grip;   // distance from the finger to the ball

    /// <summary>Wanted position across the river, in units from the middle.</summary>
    public float Target { get; private set; }

    /// <summary>-1 or 1 while an arrow key is held, else 0.</summary>
    public int Glide { get; private set; }

    /// <summary>Claims the keys for steering. Must be called whenever a play starts or continues.</summary>
    public static void TakeKeys()
    {
        foreach (var key in Lanes)
            Input.SetLane(key, Nowhere);
        foreach (var key in Arrows)
            Input.SetLane(key, Nowhere);
    }

    /// <summary>Reads the input since the last frame.</summary>
    /// <param name="ball">Position of the ball across the river, in units.</param>
    /// <param name="unit">Pixels of the layout for one unit at the distance of the ball.</param>
    public void Read(float ball, float unit)
    {
        float reach = Settings.PlayerSensitivity / LevelGenTable.DefaultSensitivity / unit;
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
