/*
 * Song leaderboards count as enabled only while server requests are allowed too.
 */
using LanternBeat.Core;

namespace LanternBeat.Online;

public sealed class SongLeaderboardController
{
    public static bool IsSongLeaderboardEnable => GameConfig.IS_ENABLE_SONG_LEADERBOARD >= 1 && GameConfig.IS_CALL_API_REQUEST > 0;
}
