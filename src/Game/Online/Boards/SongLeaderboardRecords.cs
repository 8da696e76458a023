/*
 * Carries a song's leaderboard to and from the server; the key contains the mode, so scores must
 * be read with the same mode they were posted with.
 */
using LanternBeat.Core;

namespace LanternBeat.Online;

public sealed class GetSongLeaderboardRequest(string songId, GameMode mode) : KeyedLeaderboardRequest(SongKey(songId, mode));

public sealed class GetSongLeaderboardResponse
{
    public SongLeaderboardPlayer[] board = [];
}

public sealed class PostSongScoreRequest(string songId, GameMode mode, int score) : KeyedLeaderboardRequest(SongKey(songId, mode))
{
    public string userKey = GamePlayer.PlayerKey;
    public float value = score;
    public int gameMode = (int)mode;
}

public sealed class PostSongScoreResponse;
