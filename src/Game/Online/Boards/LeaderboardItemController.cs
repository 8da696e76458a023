/*
 * Fills one row, in the list or pinned below it, and sets each visible part at every call so that
 * nothing of the player shown before remains.
 */
using Engine;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>A row of a leaderboard.</summary>
public sealed class LeaderboardItemController : ListCell
{
    public Text txtOrder;
    public Text txtPlayerName;
    public Text textPlayerScore;
    public Image background;
    public Image avatar;

    /// <summary>Shown for the first places instead of their number.</summary>
    public Image medal;
    public List<Picture> medals = [];

    /// <param name="rank">Starts at 1.</param>
    public void Show(LeaderboardPlayer player, int rank, Picture? face)
    {
        txtOrder.Set($"{rank}");
        txtPlayerName.Set(player.Name);
        textPlayerScore.Set(TextUtil.FormatThousands(player.score));
        background.tint = player.IsMainPlayer ? new(0, 1, 0) : Colour.White;
        avatar.picture = face;
        // With three medals, rank 3 gets medals[2] and rank 4 shows its number. An empty list
        // gives numbers to all.
        bool hasMedal = rank <= medals.Count;
        medal.SetActive(hasMedal);
        txtOrder.SetActive(!hasMedal);
        if (hasMedal)
            medal.picture = medals[rank - 1];
    }
}
