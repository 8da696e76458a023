using Engine;

namespace LanternBeat.Gameplay;

// Each key touches the line in its lane, so everything that fingers can play can also be played with keys.
public partial class GameController
{
    private static readonly Key[] HomeRow = [Key.D, Key.F, Key.J, Key.K];
    private static readonly Key[] Arrows = [Key.Left, Key.Down, Key.Up, Key.Right];

    // For two players at one keyboard.
    private static readonly Key[] LeftHome = [Key.A, Key.S, Key.D, Key.F];
    private static readonly Key[] RightHome = [Key.J, Key.K, Key.L, Key.Semicolon];

    private float zoomOfKeys;
    private bool haveLanesKeys = true;

    /// <summary>Whether keys play notes. Otherwise they control what lies over the play.</summary>
    protected virtual bool KeysPlay => gameState is GameState.PREPARING or GameState.PLAYING or GameState.PAUSE_TUTORIAL;

    /// <summary>Returns the label on the key of a lane.</summary>
    public static string KeyOf(int lane) => Input.SignOf(HomeRow[lane % HomeRow.Length]);

    /// <summary>Returns the labels on all keys of one of two players, separated by spaces.</summary>
    public static string KeysOf(bool isSecondPlayer) => string.Join(' ', (isSecondPlayer ? RightHome : LeftHome).Select(Input.SignOf));

    public static bool IsLaneKeyStruck()
    {
        foreach (var key in HomeRow)
        {
            if (Input.WentDown(key))
                return true;
        }

        return false;
    }

    /// <summary>Updates the places that keys touch. Must be called when lanes or the line have moved.</summary>
    private void PlaceLaneKeys()
    {
        zoomOfKeys = mainCamera.Zoom;
        if (KeysPlay)
            GiveKeysToLanes();
    }

    protected virtual void GiveKeysToLanes()
    {
        bool isShared = isTwoDornelMode && otherSide is not null;
        PlaceKeys(side, isShared ? LeftHome : HomeRow);
        PlaceKeys(isShared ? otherSide! : side, Arrows);
        if (isShared)
            PlaceKeys(otherSide!, RightHome);
    }

    private void PlaceKeys(FieldSide on, Key[] keys)
    {
        for (int lane = 0; lane < Math.Min(keys.Length, on.lanes.Count); lane++)
            Input.SetLane(keys[lane], mainCamera.ToScreen(on.lanes[lane].Position with { Y = on.line.Position.Y }));
    }

    private void KeepKeysOnLanes()
    {
        if (KeysPlay == haveLanesKeys && mainCamera.Zoom == zoomOfKeys)
            return;
        haveLanesKeys = KeysPlay;
        if (!haveLanesKeys)
            Input.ClearLanes();
        PlaceLaneKeys();
    }
}
