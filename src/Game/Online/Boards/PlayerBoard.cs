using Engine;

namespace LanternBeat.Online;

/// <summary>Base class for leaderboards that list players by score.</summary>
public abstract class PlayerBoard : BoardList
{
    public LeaderboardItemController row;

    /// <summary>The player's own row, pinned while the one in the list is out of view.</summary>
    public LeaderboardItemController myPlayerItem;

    private LeaderboardPlayer[] players = [];

    protected override int Count => players.Length;

    protected override float RowSize => 150;

    protected override SceneObject OwnRow => myPlayerItem.Object;

    protected override ListCell GetRow(ListView list, int index)
    {
        var cell = list.Take(row);
        cell.Show(players[index], index + 1, FaceOf(players[index]));
        return cell;
    }

    /// <summary>Empties the list before another leaderboard is loaded.</summary>
    protected void Clear()
    {
        (players, OwnIndex) = ([], -1);
        scroller.Reload(first: 0);
        sign.Hide();
    }

    protected void Show(LeaderboardPlayer[] players)
    {
        this.players = players;
        OwnIndex = Array.FindIndex(players, static player => player.IsMainPlayer);
        if (OwnIndex >= 0)
            myPlayerItem.Show(players[OwnIndex], OwnIndex + 1, FaceOf(players[OwnIndex]));
        ShowRows();
    }
}
