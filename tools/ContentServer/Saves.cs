namespace ContentServer;

/// <summary>Progress that players have stored here. Anybody who knows its id can get it.</summary>
internal static class Saves
{
    public static void Map(IEndpointRouteBuilder services, Store store)
    {
        // Once a game has stored its progress, it sends only what is new. That must not delete the rest, or replace a higher number.
        services.MapPost("/clientData/backup", (Backup sent) =>
        {
            if (sent.backupDatas.Length == 0 || Array.Exists(sent.backupDatas, static d => d is null) || !Guid.TryParse(sent.backupDataId, out _))
                return Results.BadRequest(new { success = false });
            store.RunAll("""
                INSERT INTO Saves VALUES ($1, $2, $3, $4)
                ON CONFLICT DO UPDATE SET typeCode = $3, data = $4 WHERE $3 <> 9 OR typeCode <> 9 OR CAST($4 AS INTEGER) > CAST(data AS INTEGER)
                """, sent.backupDatas.Select(d => new object[] { sent.backupDataId, d.key, d.typeCode, d.data }));
            return Results.Ok(new { success = true });
        });
        services.MapGet("/clientData/restore", (string backupDataId) => new
        {
            backupDatas = store.Read(
                "SELECT key, typeCode, data FROM Saves WHERE id = $1",
                static r => new Value(r.GetString(2), r.GetString(0), r.GetInt32(1)),
                backupDataId),
        });
    }

    private sealed record Value(string data, string key, int typeCode);

    private sealed record Backup(string backupDataId, Value[] backupDatas);
}
