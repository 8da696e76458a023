using System.Numerics;
using Engine;

namespace LanternBeat.Gameplay;

// Keys touch the line in their lane, so whatever is played with fingers is played with keys too.
public partial class GameController
{
    private static readonly Key[] HomeRow = [Key.D, Key.F, Key.J, Key.K];
    private static readonly Key[] Arrows = [Key.Left, Key.Down, Key.Up, Key.Right];

    private float zoomOfKeys;

    /// <summary>What is written on the key of a lane.</summary>
    public static string KeyOf(int lane) => HomeRow[lane % HomeRow.Length].ToString();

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
    protected virtual void PlaceLaneKeys()
    {
        zoomOfKeys = mainCamera.Zoom;
        float line = GetPerfectArea(isNoteDownToUp).Position.Y;
        for (int lane = 0; lane < Math.Min(HomeRow.Length, defaulBoxPos.Count); lane++)
        {
            var place = mainCamera.ToScreen(new Vector3(defaulBoxPos[lane].Position.X, line, 0));
            Input.SetLane(HomeRow[lane], place);
            Input.SetLane(Arrows[lane], place);
        }
    }

    private void KeepKeysOnLanes()
    {
        if (mainCamera.Zoom != zoomOfKeys)
            PlaceLaneKeys();
    }
}
