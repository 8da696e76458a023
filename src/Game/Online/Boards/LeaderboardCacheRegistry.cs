/*
 * Holds one cached leaderboard per listed mode, so lookups of such a mode share its rows and load
 * time.
 */
using LanternBeat.Core;

namespace LanternBeat.Online;

/// <summary>The leaderboards of all modes that have one.</summary>
public sealed class LeaderboardCacheRegistry
{
    public IReadOnlyList<CachedGameModeLeaderboard> Boards { get; } =
        [new(GameMode.StoryMode), new(GameMode.FreePlay), new(GameMode.FreePlayNoteUp), new(GameMode.PlinkrowFreePlay)];

    /// <summary>
    /// A mode that isn't listed gets an empty leaderboard, never null.
    /// </summary>
    public GameModeLeaderboard ForMode(GameMode mode) =>
        (GameModeLeaderboard?)Boards.FirstOrDefault(board => board.GameMode == mode) ?? new EmptyGameModeLeaderboard(mode);
}
