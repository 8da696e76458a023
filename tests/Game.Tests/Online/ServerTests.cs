/*
 * Starts a content server on a temporary folder for every test case and speaks plain HTTP to it,
 * so that malformed bodies and missing tokens can be tried too. The constructor puts the files to
 * be served into a folder of their own, with the players' database beside it. Post and Get throw
 * when the status is no success; tests that want to see a refusal catch that exception or use the
 * client directly. Dispose stops the server before it deletes the folder the server works in.
 */
using System.Net;
using System.Net.Http.Json;
using System.Text.Json.Nodes;
using ContentServer;
using Xunit;

namespace LanternBeat.Online;

/// <summary>What the server does with requests, including those that no game would send.</summary>
public sealed class ServerTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("server-").FullName;
    private readonly HttpClient client;
    private readonly Server server;

    public ServerTests()
    {
        Directory.CreateDirectory(Path.Combine(folder, "served"));
        // The database lies next to the served folder, not inside it, so no plain file address
        // leads there.
        server = new(Path.Combine(folder, "served") + Path.DirectorySeparatorChar, store: Path.Combine(folder, "players.db"), token: "secret");
        client = new() { BaseAddress = new(server.Address) };
        // Must equal the token given to the server. As a default header it goes with all requests
        // until a test clears the headers.
        client.DefaultRequestHeaders.Add("cloudToken", "secret");
    }

    public void Dispose()
    {
        // The folder goes last, because a file that is still open can't be deleted on some
        // systems.
        client.Dispose();
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task BestScoresStandFirstAndOfEqualOnesTheEarlier()
    {
        await Score("early", 500);
        await Score("first", 900);
        await Score("late", 100);
        await Score("late", 500);   // the same score as another player, but later
        await Score("first", 20);   // an older request that arrives late

        // The order is now first with 900, early with 500, late with 500. The board stops after
        // top=2, so late isn't on it. The position list starts one row above late because of
        // before=1, which gives the rows 2 and 3, counted from one.
        var answer = await Get("/songLeaderboard/leaderboard?leaderboardKey=k&deviceId=late&before=1&top=2");

        Assert.Equal("first_Ann early_Ann", Names(answer["board"]!));
        Assert.Equal("early_Ann late_Ann", Names(answer["playerPosition"]!));
        Assert.Equal([2, 3], answer["playerPosition"]!.AsArray().Select(row => (int)row!["index"]!));
        // Scores sent to the song board must not appear in this other leaderboard, although it is
        // asked for k as well.
        Assert.Empty((await Get("/leaderboard/?gamePackageId=k&gameModeName="))["topPlayers"]!.AsArray());
    }

    [Fact]
    public async Task OlderGamesWithoutATokenMayWriteUntilOneComes()
    {
        string id = Guid.NewGuid().ToString();
        await Score(id, 100);
        // Once a request with a playerToken has come for this id, a request without one is
        // refused. The score of 100 before it shows that an id without a token could still write.
        client.DefaultRequestHeaders.Add("playerToken", "own");
        await Score(id, 200);

        client.DefaultRequestHeaders.Remove("playerToken");
        await Assert.ThrowsAsync<HttpRequestException>(() => Score(id, 300));
    }

    [Fact]
    public async Task BackupsGrowAndNumbersInThemNeverFall()
    {
        string id = Guid.NewGuid().ToString();
        await Backup(("coins", 9, "500"), ("name", 18, "Ann"));
        // The later backup has fewer coins, another name and a new key. The coins stay at 500
        // because 60 is less, the name becomes Ben, and week is added.
        await Backup(("coins", 9, "60"), ("name", 18, "Ben"), ("week", 9, "2"));

        var saved = (await Get($"/clientData/restore?backupDataId={id}"))["backupDatas"]!.AsArray();

        // Sorted before comparing, as the order in which the server returns the keys doesn't
        // matter.
        Assert.Equal(["coins=500", "name=Ben", "week=2"], saved.Select(d => $"{d!["key"]}={d["data"]}").Order());

        Task Backup(params (string Key, int Code, string Data)[] values) => Post("/clientData/backup",
            new { backupDataId = id, backupDatas = values.Select(v => new { key = v.Key, typeCode = v.Code, data = v.Data }) });
    }

    /// <summary>
    /// The bodies break different rules: a number beyond the range of double, missing fields, a
    /// userKey that doesn't begin with its deviceId, names that are too long, text that isn't JSON,
    /// and null inside a list. The last two cases are about size and an address that takes no
    /// posts.
    /// </summary>
    [Theory]
    [InlineData("/songLeaderboard/leaderboard", """{"deviceId":"a","userKey":"a","leaderboardKey":"k","value":1e999}""", HttpStatusCode.BadRequest)]
    [InlineData("/songLeaderboard/leaderboard", """{"deviceId":"a","userKey":"a"}""", HttpStatusCode.BadRequest)]
    [InlineData("/songLeaderboard/leaderboard", """{"deviceId":"a","userKey":"b_Ann","leaderboardKey":"k","value":1}""", HttpStatusCode.BadRequest)]
    [InlineData("/songLeaderboard/leaderboard", """{"deviceId":"a","userKey":"LONG","leaderboardKey":"k","value":1}""", HttpStatusCode.BadRequest)]
    [InlineData("/leaderboard/player", """{"gameModeName":"m","score":1,"player":{"name":"LONG","playerId":"a","gamePackageId":"p","avatarId":"a"}}""", HttpStatusCode.BadRequest)]
    [InlineData("/clientData/backup", "not JSON", HttpStatusCode.BadRequest)]
    [InlineData("/clientData/backup", """{"backupDataId":"00000000-0000-0000-0000-000000000001","backupDatas":[null]}""", HttpStatusCode.BadRequest)]
    [InlineData("/adsBanners/events", """{"bannerCounters":[null]}""", HttpStatusCode.BadRequest)]
    [InlineData("/clientData/backup", null, HttpStatusCode.RequestEntityTooLarge)]
    [InlineData("/nowhere", "{}", HttpStatusCode.MethodNotAllowed)]
    public async Task RefusalsAreObjectsToo(string path, string? body, HttpStatusCode expected)
    {
        // LONG becomes a name of 201 letters, and null becomes a body of 4,000,001 blanks, which
        // must be refused for its size and not for its content.
        using var content = new StringContent(body?.Replace("LONG", new('N', 201), StringComparison.Ordinal) ?? new string(' ', 4_000_001), null, "application/json");
        var answer = await client.PostAsync(new Uri(path, UriKind.Relative), content);

        // A client that reads JSON must cope with refusals too, so the body has to begin with a
        // brace. An empty one would fail at the index.
        Assert.Equal((expected, '{'), (answer.StatusCode, (await answer.Content.ReadAsStringAsync())[0]));
    }

    [Fact]
    public async Task WithoutTheTokenThereAreOnlyFiles()
    {
        await File.WriteAllTextAsync(Path.Combine(folder, "served", "song.json"), "{}");
        client.DefaultRequestHeaders.Clear();

        Assert.Equal(HttpStatusCode.Unauthorized, (await client.GetAsync(new Uri("/adsBanners", UriKind.Relative))).StatusCode);
        Assert.Equal(HttpStatusCode.OK, (await client.GetAsync(new Uri("/song.json", UriKind.Relative))).StatusCode);
        // The encoded slash would lead out of the served folder to the database beside it. The
        // answer must be the same as for a file that doesn't exist.
        Assert.Equal(HttpStatusCode.NotFound, (await client.GetAsync(new Uri("/..%2Fplayers.db", UriKind.Relative))).StatusCode);
    }

    /// <summary>
    /// The rows carry under playerId what was sent as userKey, such as first_Ann.
    /// </summary>
    private static string Names(JsonNode rows) => string.Join(' ', rows.AsArray().Select(row => (string)row!["playerId"]!));

    /// <summary>
    /// Builds the userKey from the deviceId, since the server refuses a key that begins with
    /// another player's id.
    /// </summary>
    private Task Score(string player, int score) =>
        Post("/songLeaderboard/leaderboard", new { deviceId = player, userKey = player + "_Ann", leaderboardKey = "k", value = score });

    private async Task Post(string path, object body) => (await client.PostAsJsonAsync(path, body)).EnsureSuccessStatusCode();

    private async Task<JsonNode> Get(string path) => (await client.GetFromJsonAsync<JsonNode>(path))!;
}
