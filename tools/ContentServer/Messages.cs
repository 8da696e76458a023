/*
 * Adds the routes for feedback, news subscriptions and banners, whose handlers run per request
 * after Map has registered them. Feedback is appended, while a subscription is one row per device
 * id that a later address replaces. Banner clicks and events both go through Count, which adds to
 * stored totals; the banner list itself comes from a file.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace ContentServer;

/// <summary>Receives feedback, email addresses for news, and how often banners were seen and clicked. The banners are in the served folder.</summary>
internal static class Messages
{
    public static void Map(IEndpointRouteBuilder services, Store store, string folder)
    {
        services.MapPost("/supporter/feedback", (FeedbackSent sent) =>
        {
            var (type, email, content) = sent.feedback;
            // Blank feedback gets status 200 with success = false, and nothing is stored. Both
            // results need the same members, hence the empty message below.
            if (string.IsNullOrWhiteSpace(content))
                return new { success = false, message = "Please input your feedback!" };
            store.Run("INSERT INTO Feedback VALUES ($1, $2, $3, $4)", DateTime.UtcNow.ToString("s", CultureInfo.InvariantCulture), type, email, content);
            return new { success = true, message = "" };
        });
        services.MapPost("/supporter/follow-us", (Follower sent) =>
        {
            store.Run("INSERT OR REPLACE INTO Subscribers VALUES ($1, $2)", sent.deviceId, sent.email);
            return new { success = true };
        });
        services.MapGet("/supporter/user-information", (string deviceId) => new
        {
            email = store.Read("SELECT email FROM Subscribers WHERE player = $1", static r => r.GetString(0), deviceId).FirstOrDefault(""),
        });

        services.MapGet("/adsBanners", () => ReadBanners(Path.Combine(folder, "banners.json")));
        // One click is a counter of 1 click and 0 views, so totals of 10 views and 2 clicks become
        // 10 and 3.
        services.MapPost("/adsBanners/click", (Click sent) => Count(store, [new(sent.bannerId, 1, 0)]));
        // The JSON settings don't reject null elements of an array, so one refuses the whole batch
        // here.
        services.MapPost("/adsBanners/events", (Counters sent) =>
            Array.Exists(sent.bannerCounters, static c => c is null) ? Results.BadRequest() : Results.Ok(Count(store, sent.bannerCounters)));
    }

    private static JsonObject ReadBanners(string file)
    {
        // Read at each request, so edits need no restart.
        var banners = File.Exists(file) ? JsonNode.Parse(File.ReadAllText(file))!.AsObject() : new() { ["banners"] = new JsonArray() };
        banners.Remove("savedDate");   // games add this date themselves, by their own clock
        return banners;
    }

    private static object Count(Store store, Counter[] counters)
    {
        // $2 is viewed and $3 clicked, the reverse of their order in Counter. If one set fails,
        // none is stored.
        store.RunAll("INSERT INTO Banners VALUES ($1, $2, $3) ON CONFLICT DO UPDATE SET viewed = viewed + $2, clicked = clicked + $3",
            counters.Select(c => new object[] { c.bannerId, c.viewed, c.clicked }));
        return new { success = true };
    }

    private sealed record Text(int type, string email, string content);

    private sealed record FeedbackSent(Text feedback);

    private sealed record Follower(string deviceId, string email);

    private sealed record Click(string bannerId);

    private sealed record Counter(string bannerId, int clicked, int viewed);

    private sealed record Counters(Counter[] bannerCounters);
}
