using Engine;
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>The ranking of players by performance points: the first three on drums, the others in a list.</summary>
public sealed class PlayerPPRankingController : BoardList
{
    public PlayerPPRankingItemUI row;

    /// <summary>The drums of the first three, with their light.</summary>
    public SceneObject podium;

    public PlayerPPRankingItemUI playerPPRankingItemTop1, playerPPRankingItemTop2, playerPPRankingItemTop3;

    /// <summary>The player's own row, pinned while the one in the list is out of view.</summary>
    public PlayerPPRankingItemUI myPlayerPPRankingItem;

    public SongPPRankingController songPPRankingController;

    /// <summary>Shown to players without a name.</summary>
    public SceneObject setNameBtn;

    /// <summary>Shown if there is a page that explains the points.</summary>
    public SceneObject help;

    private readonly List<LeaderboardPlayerPP> rows = [];
    private LeaderboardPlayerPP[] board = [];

    protected override int Count => rows.Count;

    protected override bool IsEmpty => board.Length == 0;

    protected override float RowSize => 200;

    protected override SceneObject OwnRow => myPlayerPPRankingItem.Object;

    private static IPlayerStorage Profile => DataStores.Instance.ProfileStore;

    protected override ListCell GetRow(ListView list, int index)
    {
        var cell = list.Take(row);
        cell.SetInfo(rows[index], rows[index].index, this, FaceOf(rows[index]));
        return cell;
    }

    public void Hide() => Object.Dissolve();

    public void OnClickHelp() => Application.OpenLink(GameConfig.PP_RANKING_HELP_URL);

    /// <summary>Shows the cached ranking at once, then loads the current one.</summary>
    protected override void Open()
    {
        help.SetActive(Application.IsLink(GameConfig.PP_RANKING_HELP_URL));
        ShowCached();
        if (IsNameMissing)
            AskForName();
        Load();
    }

    public void AskForName()
    {
        playerNamePopup!.onClose = ShowCached;
        playerNamePopup.SetActive(true);
    }

    /// <summary>Sends the player's own points first, if the server doesn't have them yet.</summary>
    protected override void Fetch()
    {
        if (ScorePost.IsTotalOutstanding)
        {
            ScorePost.Wake();   // for the best songs
            ScorePost.PostTotal(Read, Read);
        }
        else
        {
            Read();
        }

        void Read() => ApplicationClient.Instance.LeaderboardClient.GetTotalPPLeaderboard(
            new(), this.IfHere<GetTotalPPLeaderboardResponse>(Keep), this.IfHere(ShowFailure));
    }

    protected override void ShowOwn()
    {
        int total = PPRankingService.TotalPP();
        Show(new() { board = total > 0 ? [new() { playerId = GamePlayer.PlayerKey, score = total, index = 1 }] : [] });
    }

    private void ShowCached()
    {
        setNameBtn.SetActive(IsNameMissing);
        Show(GameUtils.FromJson<GetTotalPPLeaderboardResponse>(PlayerProgressStore.GetListTotalPPCached(), "The kept ranking") ?? new());
    }

    private void Keep(GetTotalPPLeaderboardResponse answer)
    {
        Show(answer);
        PlayerProgressStore.SetListTotalPPCached(GameUtils.ToPrettyJson(answer));
    }

    private void Show(GetTotalPPLeaderboardResponse answer)
    {
        board = answer.board;
        podium.SetActive(board.Length > 0);
        PlayerPPRankingItemUI[] drums = [playerPPRankingItemTop1, playerPPRankingItemTop2, playerPPRankingItemTop3];
        for (int i = 0; i < drums.Length; i++)
        {
            drums[i].SetActive(i < board.Length);
            if (i < board.Length)
                drums[i].SetInfo(board[i], i + 1, this, FaceOf(board[i]));
        }

        rows.Clear();
        rows.AddRange(board.Skip(drums.Length));
        OwnIndex = Profile.HasPlayerName() ? rows.FindIndex(static player => player.IsMainPlayer) : -1;
        if (OwnIndex >= 0)
            myPlayerPPRankingItem.SetInfo(rows[OwnIndex], rows[OwnIndex].index, this, FaceOf(rows[OwnIndex]));

        // If the player is further down, the list ends with the player's own row and those just above it.
        if (board.Length >= drums.Length)
            rows.AddRange(answer.playerPosition.Where(player => !board.Any(other => other.PlayerId == player.PlayerId)));
        ShowRows();
    }
}
