namespace ContentServer;

/// <summary>Simulates a bad connection, to test how games cope with it.</summary>
internal static class FaultInjection
{
    private static readonly SemaphoreSlim Slots = new(8);   // each buffers a whole response

    /// <param name="next">Creates the correct response.</param>
    /// <param name="kind">slow, cut, damaged or empty.</param>
    /// <param name="pause">Pause after each part of a slow response.</param>
    public static async Task Respond(HttpContext context, RequestDelegate next, string kind, TimeSpan pause)
    {
        await Slots.WaitAsync(context.RequestAborted);
        try
        {
            await Send(context, next, kind, pause);
        }
        finally
        {
            Slots.Release();
        }
    }

    private static async Task Send(HttpContext context, RequestDelegate next, string kind, TimeSpan pause)
    {
        var response = context.Response;
        var network = response.Body;
        using var buffer = new MemoryStream();
        response.Body = buffer;
        await next(context);
        response.Body = network;
        byte[] body = kind == "empty" ? [] : buffer.ToArray();
        if (kind == "damaged")
            Array.Fill(body, (byte)'?');
        response.ContentLength = body.Length;
        int chunk = kind == "slow" ? body.Length / 50 + 1 : body.Length / 2 + 1;
        for (int sent = 0; sent < body.Length; sent += chunk)
        {
            await network.WriteAsync(body.AsMemory(sent, Math.Min(chunk, body.Length - sent)), context.RequestAborted);
            await network.FlushAsync(context.RequestAborted);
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
