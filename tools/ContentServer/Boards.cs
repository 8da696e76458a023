using Microsoft.AspNetCore.Mvc;

namespace ContentServer;

/// <summary>Leaderboards. Each player is on a board only once, with the best score.</summary>
internal static class Boards
{
    private const int Top = 100;
    private const int LowestRank = 1000;   // players further down aren't told their rank, so that the query stays quick
    private const int LongestText = 200;   // characters; short, because every response contains the whole board

    public static void Map(IEndpointRouteBuilder services, Store store)
    {
        services.MapGet("/leaderboard", (string gamePackageId, string gameModeName) => ModeBoard(store, gamePackageId, gameModeName));
        services.MapPost("/leaderboard/player", (ModeScore sent, [FromHeader] string playerToken = "") =>
        {
            var (name, id, package, avatar) = sent.player;
            if (!IsScore(sent.score) || IsTooLong(name, id, package, avatar, sent.gameModeName, playerToken))
                return Results.BadRequest();
            if (!Owners.MayWrite(store, id, playerToken))
                return Results.Unauthorized();
            Keep(store, OfMode(package, sent.gameModeName), id, id, name, avatar, sent.score);
            return Results.Ok(ModeBoard(store, package, sent.gameModeName));
        });

        services.MapGet("/songLeaderboard/leaderboard", (string leaderboardKey, string? deviceId, int top = Top, int before = 0) => new
        {
            board = Rows(store, OfKey(leaderboardKey), 0, Math.Clamp(top, 0, LowestRank)),
            playerPosition = deviceId is null ? [] : Around(store, OfKey(leaderboardKey), deviceId, Math.Clamp(before, 0, Top)),
        });
        services.MapPost("/songLeaderboard/leaderboard", (KeyScore sent, [FromHeader] string playerToken = "") =>
        {
            // The player or song that is shown must be the one for which the score is stored.
            if (!IsScore(sent.value) || IsTooLong(sent.deviceId, sent.userKey, sent.leaderboardKey, playerToken) || sent.userKey.Split('_')[0] != sent.deviceId)
                return Results.BadRequest();
            string boardOwner = sent.leaderboardKey.Split('_')[^1];   // the board of a player's best songs ends with the player's id
            if (!Owners.MayWrite(store, sent.deviceId, playerToken) || !Owners.MayWrite(store, boardOwner, playerToken))
                return Results.Unauthorized();
            Keep(store, OfKey(sent.leaderboardKey), sent.deviceId, sent.userKey, "", "", sent.value);
            return Results.Ok(new { });
        });
    }

    private static string OfMode(string package, string mode) => $"mode {package} {mode}";

    // The game makes up these keys.
    private static string OfKey(string key) => $"key {key}";

    /// <summary>Returns whether the game can have such a score. An impossible one would spoil the board for everybody.</summary>
    private static bool IsScore(double score) => Math.Abs(score) <= int.MaxValue;

    private static bool IsTooLong(params ReadOnlySpan<string> texts)
    {
        foreach (string text in texts)
            if (text.Length > LongestText)
                return true;
        return false;
    }

    /// <summary>
    /// Stores a score if it is better than the one before, since requests may arrive in the wrong order. With the same score, only the name changes.
    /// An improved score ranks below all equal ones.
    /// </summary>
    private static void Keep(Store store, string board, string player, string shownAs, string name, string avatar, double score) => store.Run("""
        UPDATE Scores SET shownAs = $3, name = $4, avatar = $5 WHERE board = $1 AND player = $2 AND score = $6;
        INSERT OR REPLACE INTO Scores SELECT $1, $2, $3, $4, $5, $6
        WHERE NOT EXISTS (SELECT 1 FROM Scores WHERE board = $1 AND player = $2 AND score >= $6)
        """, board, player, shownAs, name, avatar, score);

    private static object ModeBoard(Store store, string package, string mode) => new { topPlayers = Rows(store, OfMode(package, mode), 0, Top) };

    /// <summary>Returns some rows of a board. Of equal scores, the older one comes first.</summary>
    private static List<Row> Rows(Store store, string board, int first, int count)
    {
        int index = first;
        return store.Read("SELECT shownAs, name, avatar, score FROM Scores WHERE board = $1 ORDER BY score DESC, rowid LIMIT $2 OFFSET $3",
            r => new Row(r.GetString(0), r.GetString(1), r.GetString(2), r.GetDouble(3), ++index), board, count, first);
    }

    /// <summary>Returns the player's row and up to <paramref name="before"/> rows above it. Empty if the player isn't on the board or too far down.</summary>
    private static List<Row> Around(Store store, string board, string player, int before)
    {
        int[] better = [.. store.Read("""
            SELECT (SELECT COUNT(*) FROM (
                SELECT 1 FROM Scores
                WHERE board = $1 AND score >= own.score AND (score > own.score OR rowid < own.rowid)
                LIMIT $3))
            FROM Scores own WHERE board = $1 AND player = $2
            """, static r => r.GetInt32(0), board, player, LowestRank)];
        if (better is not [< LowestRank and var rank])
            return [];
        int first = Math.Max(rank - before, 0);
        return Rows(store, board, first, rank - first + 1);
    }

    private sealed record Row(string playerId, string name, string avatarId, double score, int index);

    private sealed record Player(string name, string playerId, string gamePackageId, string avatarId);

    private sealed record ModeScore(string gameModeName, Player player, double score);

    private sealed record KeyScore(string deviceId, string userKey, string leaderboardKey, double value);
}
