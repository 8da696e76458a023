using Microsoft.Data.Sqlite;

namespace ContentServer;

/// <summary>An SQLite database with everything that players have sent.</summary>
public sealed class Store : IDisposable
{
    private readonly string source;
    private readonly Lock writing = new();   // SQLite allows one writer at a time and lets the others poll; here they queue

    public Store(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        source = new SqliteConnectionStringBuilder { DataSource = file }.ToString();
        // With a write-ahead log (WAL), readers don't wait for the writer.
        Run("""
            PRAGMA journal_mode = WAL;
            CREATE TABLE IF NOT EXISTS Scores (
                board TEXT NOT NULL, player TEXT NOT NULL, shownAs TEXT NOT NULL, name TEXT NOT NULL, avatar TEXT NOT NULL, score REAL NOT NULL,
                UNIQUE (board, player));
            CREATE INDEX IF NOT EXISTS Ranking ON Scores (board, score DESC);
            CREATE TABLE IF NOT EXISTS Owners (player TEXT PRIMARY KEY, token TEXT NOT NULL) WITHOUT ROWID;
            CREATE TABLE IF NOT EXISTS Saves (
                id TEXT NOT NULL, key TEXT NOT NULL, typeCode INTEGER NOT NULL, data TEXT NOT NULL,
                PRIMARY KEY (id, key)) WITHOUT ROWID;
            CREATE TABLE IF NOT EXISTS Subscribers (player TEXT PRIMARY KEY, email TEXT NOT NULL) WITHOUT ROWID;
            CREATE TABLE IF NOT EXISTS Feedback (sent TEXT NOT NULL, type INTEGER NOT NULL, email TEXT NOT NULL, content TEXT NOT NULL);
            CREATE TABLE IF NOT EXISTS Banners (id TEXT PRIMARY KEY, viewed INTEGER NOT NULL, clicked INTEGER NOT NULL) WITHOUT ROWID;
            """);
    }

    public void Run(string sql, params object[] values)
    {
        using var connection = Open();
        lock (writing)
            Command(connection, sql, values).ExecuteNonQuery();
    }

    /// <summary>Runs a command for each set of values, in one transaction.</summary>
    public void RunAll(string sql, IEnumerable<object[]> sets)
    {
        using var connection = Open();
        lock (writing)
        {
            using var transaction = connection.BeginTransaction();
            foreach (object[] values in sets)
                Command(connection, sql, values).ExecuteNonQuery();
            transaction.Commit();
        }
    }

    public List<T> Read<T>(string sql, Func<SqliteDataReader, T> row, params object[] values)
    {
        using var connection = Open();
        using var reader = Command(connection, sql, values).ExecuteReader();
        var rows = new List<T>();
        while (reader.Read())
            rows.Add(row(reader));
        return rows;
    }

    /// <summary>Closes the file, which is held for later requests. Windows lets nobody move or delete it until then.</summary>
    public void Dispose()
    {
        using var any = new SqliteConnection(source);
        SqliteConnection.ClearPool(any);
    }

    private SqliteConnection Open()
    {
        var connection = new SqliteConnection(source);
        connection.Open();
        return connection;
    }

    /// <param name="sql">Command with the parameters $1, $2 …</param>
    private static SqliteCommand Command(SqliteConnection connection, string sql, object[] values)
    {
        var command = connection.CreateCommand();
        command.CommandText = sql;
        for (int i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue($"${i + 1}", values[i]);
        return command;
    }
}
