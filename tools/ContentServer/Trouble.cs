namespace ContentServer;

/// <summary>Answers like a bad connection.</summary>
internal static class Trouble
{
    private static readonly SemaphoreSlim Places = new(8);   // each takes the memory of a whole answer

    /// <param name="next">Creates the correct answer.</param>
    /// <param name="kind">slow, cut, damaged or empty.</param>
    /// <param name="pause">Pause after each part of a slow answer.</param>
    public static async Task Answer(HttpContext context, RequestDelegate next, string kind, TimeSpan pause)
    {
        await Places.WaitAsync(context.RequestAborted);
        try
        {
            await Send(context, next, kind, pause);
        }
        finally
        {
            Places.Release();
        }
    }

    private static async Task Send(HttpContext context, RequestDelegate next, string kind, TimeSpan pause)
    {
        var answer = context.Response;
        var wire = answer.Body;
        using var whole = new MemoryStream();
        answer.Body = whole;
        await next(context);
        answer.Body = wire;
        byte[] body = kind == "empty" ? [] : whole.ToArray();
        if (kind == "damaged")
            Array.Fill(body, (byte)'?');
        answer.ContentLength = body.Length;
        int part = kind == "slow" ? body.Length / 50 + 1 : body.Length / 2 + 1;
        for (int sent = 0; sent < body.Length; sent += part)
        {
            await wire.WriteAsync(body.AsMemory(sent, Math.Min(part, body.Length - sent)), context.RequestAborted);
            await wire.FlushAsync(context.RequestAborted);
            if (kind == "cut")
            {
                context.Abort();
                return;
            }

            if (kind == "slow")
                await Task.Delay(pause, context.RequestAborted);
        }
    }
}
