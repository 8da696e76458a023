using Engine;

namespace LanternBeat.Online;

/// <summary>A player in the ranking by performance points: a row of the list, or one of the three on the drums.</summary>
public sealed class PlayerPPRankingItemUI : ListCell
{
    public Image? containerImg;
    public Image avatarImg;
    public Text? rankingIndexTxt;
    public Text playerNameTxt;
    public Text ppTxt;

    /// <summary>Shown on the player's own row.</summary>
    public SceneObject? highlightObj;

    private string playerId = "";
    private string playerName = "";
    private PlayerPPRankingController panel;

    public void SetInfo(LeaderboardPlayerPP entry, int rank, PlayerPPRankingController panel, Picture? face)
    {
        (playerId, playerName, this.panel) = (entry.PlayerId, entry.Name, panel);
        rankingIndexTxt?.Set($"{rank}");
        playerNameTxt.Set(playerName);
        ppTxt.Set(Core.TextUtil.FormatThousands(entry.score));
        avatarImg.picture = face;
        if (containerImg is not null)
            containerImg.tint = entry.IsMainPlayer ? new(1, 227 / 255f, 0) : Colour.White;
        highlightObj?.SetActive(entry.IsMainPlayer);
    }

    public void OnClick()
    {
        if (playerId.Length > 0)
            panel.songPPRankingController.Open(playerId, playerName, avatarImg.picture);
    }
}
