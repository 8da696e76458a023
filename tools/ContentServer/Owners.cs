namespace ContentServer;

/// <summary>Lets players write only under their own ids. Everybody can see these ids on the boards.</summary>
internal static class Owners
{
    /// <summary>
    /// Returns whether a request with this token may write under an id. A player's id belongs to the first token that comes with it.
    /// Until then, requests without a token are accepted too, because older games have none.
    /// </summary>
    /// <param name="id">Of a player. Other ids, such as those of songs, belong to nobody.</param>
    public static bool MayWrite(Store store, string id, string token)
    {
        if (!Guid.TryParse(id, out _))
            return true;
        if (token.Length > 0)
            store.Run("INSERT OR IGNORE INTO Owners VALUES ($1, $2)", id, token);
        return store.Read("SELECT token FROM Owners WHERE player = $1", static r => r.GetString(0), id).FirstOrDefault(token) == token;
    }
}
