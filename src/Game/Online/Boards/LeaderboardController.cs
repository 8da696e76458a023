/*
 * Shows the leaderboard of the mode in a static property, which has to be set before the
 * leaderboard opens. Opening it sets the texts, empties the list and lets the base class ask for a
 * name or load. With a server, the loaded rows appear first, then the player's best score is
 * posted and the answer replaces them.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Ui;

namespace LanternBeat.Online;

/// <summary>The leaderboard of one mode, as a scene or as a panel in another one.</summary>
public sealed class LeaderboardController : PlayerBoard
{
    public Text title;
    public Text about;

    /// <summary>Mode whose leaderboard is shown.</summary>
    public static GameMode gameMode { get; set; } = GameMode.StoryMode;

    private static GameModeLeaderboard Board => ApplicationClient.Instance.Leaderboards.ForMode(gameMode);

    protected override void Open()
    {
        title.Set(gameMode == GameMode.StoryMode ? TextTranslator.Translate("Story Mode") : TextTranslator.Translate(ModeInfo.Of(gameMode).Title));
        about.Set(gameMode == GameMode.StoryMode ? TextTranslator.Translate("Best total of all weeks") : TextTranslator.Translate("Best score of all songs"));
        // Has to come before base.Open, because Load shows the loading sign, or the player's own
        // score if there is no server, only while the list is empty.
        Clear();
        base.Open();
    }

    protected override void Fetch() => Board.Load(IfStillOpen(ShowAndPost), this.IfHere(ShowFailure));

    protected override void ShowOwn()
    {
        int best = PlayerProgressStore.GetHighScore(gameMode, PlayerProgressStore.RunScoreId);
        Show(best > 0 ? [new() { playerId = DataStores.Instance.ProfileStore.GetPublicId(), score = best }] : []);
    }

    private void ShowAndPost(LeaderboardPlayer[] players)
    {
        Show(players);
        // PostScore calls nothing back for a score that isn't outstanding, and a failure isn't
        // handled here, so in both cases the rows shown above stay.
        if (DataStores.Instance.ProfileStore.HasPlayerName())
            Board.PostScore(PlayerProgressStore.GetHighScore(gameMode, PlayerProgressStore.RunScoreId), IfStillOpen(Show));
    }

    /// <summary>Ignores the answer if the player has gone on to the leaderboard of another mode.</summary>
    private Action<LeaderboardPlayer[]> IfStillOpen(Action<LeaderboardPlayer[]> show)
    {
        var asked = gameMode;
        return this.IfHere<LeaderboardPlayer[]>(players =>
        {
            if (asked == gameMode)
                show(players);
        });
    }
}
