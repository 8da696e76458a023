using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Lets each key touch the line in its lane, so that everything that fingers can play can also be played with keys.</summary>
public sealed class LaneKeys(GameController play)
{
    private static readonly Key[] HomeRow = [Key.D, Key.F, Key.J, Key.K];
    private static readonly Key[] Arrows = [Key.Left, Key.Down, Key.Up, Key.Right];

    // For two players at one keyboard.
    private static readonly Key[] LeftHome = [Key.A, Key.S, Key.D, Key.F];
    private static readonly Key[] RightHome = [Key.J, Key.K, Key.L, Key.Semicolon];

    private bool arePlaced = true;
    private float zoom;   // of the camera for which they were placed

    /// <summary>Returns the label on the key of a lane.</summary>
    public static string SignOf(int lane) => Input.SignOf(HomeRow[lane % HomeRow.Length]);

    /// <summary>Returns the labels on all keys of one of two players, separated by spaces.</summary>
    public static string SignsOf(bool isSecondPlayer) => string.Join(' ', (isSecondPlayer ? RightHome : LeftHome).Select(Input.SignOf));

    public static bool IsAnyStruck()
    {
        foreach (var key in HomeRow)
        {
            if (Input.WentDown(key))
                return true;
        }

        return false;
    }

    /// <summary>Places the keys when the play takes them or the camera has zoomed, and frees them when the play no longer uses them.</summary>
    internal void Update()
    {
        if (play.KeysPlay == arePlaced && play.mainCamera.Zoom == zoom)
            return;
        arePlaced = play.KeysPlay;
        if (!arePlaced)
            Input.ClearLanes();
        Place();
    }

    /// <summary>Updates the places that keys touch. Must be called when lanes or the line have moved.</summary>
    internal void Place()
    {
        zoom = play.mainCamera.Zoom;
        if (play.KeysPlay)
            play.GiveKeysToLanes();
    }

    internal void GiveToLanes()
    {
        var other = play.isTwoDornelMode ? play.otherSide : null;
        Place(play.side, other is null ? HomeRow : LeftHome);
        Place(other ?? play.side, Arrows);
        if (other is not null)
            Place(other, RightHome);
    }

    private void Place(FieldSide on, Key[] keys)
    {
        for (int lane = 0; lane < Math.Min(keys.Length, on.lanes.Count); lane++)
            Input.SetLane(keys[lane], play.mainCamera.ToScreen(on.lanes[lane].Position with { Y = on.line.Position.Y }));
    }
}
