using Engine;

namespace LanternBeat.Gameplay;

// Keys touch the line in their lane, so whatever is played with fingers is played with keys too.
public partial class GameController
{
    private static readonly Key[] HomeRow = [Key.D, Key.F, Key.J, Key.K];
    private static readonly Key[] Arrows = [Key.Left, Key.Down, Key.Up, Key.Right];

    // Of two players at one keyboard.
    private static readonly Key[] LeftHome = [Key.A, Key.S, Key.D, Key.F];
    private static readonly Key[] RightHome = [Key.J, Key.K, Key.L, Key.Semicolon];

    private float zoomOfKeys;
    private bool haveLanesKeys = true;

    /// <summary>Otherwise they belong to whatever lies over the play.</summary>
    protected virtual bool KeysPlay => gameState is GameState.PREPARING or GameState.PLAYING or GameState.PAUSE_TUTORIAL;

    /// <summary>What is written on the key of a lane.</summary>
    public static string KeyOf(int lane) => Input.SignOf(HomeRow[lane % HomeRow.Length]);

    /// <summary>The same for all lanes of one of two players.</summary>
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

    /// <summary>To be called whenever lanes or line have moved.</summary>
    protected void PlaceLaneKeys()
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
