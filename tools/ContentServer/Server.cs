using System.Net;
using Microsoft.AspNetCore.Diagnostics;

namespace ContentServer;

/// <summary>
/// Serves a folder and the API of the game. Folders with a manifest are served as bundles.
/// Addresses that begin with <c>/slow</c>, <c>/cut</c>, <c>/damaged</c> or <c>/empty</c> simulate a bad connection.
/// </summary>
public sealed class Server : IDisposable
{
    private readonly WebApplication app;
    private readonly string folder;
    private readonly Store? database;
    private readonly Dictionary<string, (int State, byte[] Bytes)> bundles = [];
    private int requests;

    /// <param name="folder">Folder with the files.</param>
    /// <param name="port">0 chooses a free port.</param>
    /// <param name="store">File that stores what players send. Without it, the server only serves files.</param>
    /// <param name="isOpen">Whether other machines can reach the server.</param>
    /// <param name="token">Password that all requests except those for files must have in the header <c>cloudToken</c>; empty if there is none.</param>
    public Server(string folder, int port = 0, string? store = null, bool isOpen = false, string token = "")
    {
        this.folder = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder));
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();   // it would log whole addresses, some of which give access to a player's progress
        builder.Services.ConfigureHttpJsonOptions(static o =>
        {
            o.SerializerOptions.RespectNullableAnnotations = true;
            o.SerializerOptions.RespectRequiredConstructorParameters = true;   // requests with missing fields are rejected
        });
        builder.WebHost.ConfigureKestrel(o =>
        {
            if (isOpen)
                o.ListenAnyIP(port);   // also IPv6: games try it first for a computer's name, and would wait in vain if a firewall hides the closed port
            else
                o.Listen(IPAddress.Loopback, port);
            o.Limits.MaxRequestBodySize = 4_000_000;
        });
        app = builder.Build();
        app.Use(Intercept);
        app.UseStatusCodePages("application/json", "{{}}");   // without a JSON object in the response, games would assume that there is no connection
        app.UseExceptionHandler(static wrong => wrong.Run(static context =>
        {
            Console.Error.WriteLine(context.Features.Get<IExceptionHandlerFeature>()?.Error.Message);
            return Task.CompletedTask;
        }));
        app.UseRouting();   // after Intercept, which removes a prefix such as /slow from the address
        app.MapGet("{**name}", Find);
        if (store is not null)
        {
            database = new(store);
            var services = app.MapGroup("");
            if (token.Length > 0)
            {
                services.AddEndpointFilter(async (call, next) =>
                    call.HttpContext.Request.Headers["cloudToken"] == token ? await next(call) : Results.Unauthorized());
            }

            Boards.Map(services, database);
            Saves.Map(services, database);
            Messages.Map(services, database, this.folder);
        }

        app.StartAsync().GetAwaiter().GetResult();
        Address = $"http://127.0.0.1:{new Uri(app.Urls.First()).Port}";

        async Task Intercept(HttpContext context, RequestDelegate next)
        {
            Interlocked.Increment(ref requests);
            string path = context.Request.Path.Value!;
            context.Response.OnCompleted(() =>
            {
                Answered(path, context.Response.StatusCode);
                return Task.CompletedTask;
            });
            string fault = path.Split('/') is ["", "slow" or "cut" or "damaged" or "empty", _, ..] steps ? steps[1] : "";
            if (fault.Length > 0)
                context.Request.Path = path[(fault.Length + 1)..];
            if (fault.Length > 0)
                await FaultInjection.Respond(context, next, fault, SlowPause);
            else
                await next(context);
        }
    }

    /// <summary>Address for games on this machine.</summary>
    public string Address { get; }

    /// <summary>Completes when Ctrl+C is pressed.</summary>
    public Task Ended => app.WaitForShutdownAsync();

    public int Requests => requests;

    /// <summary>Pause after each of the fifty parts of a slow response.</summary>
    public TimeSpan SlowPause { get; init; } = TimeSpan.FromSeconds(0.1);

    /// <summary>Called with the path and the status code of every response.</summary>
    public Action<string, int> Answered { get; set; } = static (_, _) => { };

    public void Dispose()
    {
        using var now = new CancellationTokenSource(0);
        app.StopAsync(now.Token).GetAwaiter().GetResult();
        ((IDisposable)app).Dispose();
        database?.Dispose();
    }

    private IResult Find(string name)
    {
        string path = Path.GetFullPath(Path.Combine(folder, name));
        if (!path.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal))
            return Results.NotFound();
        if (File.Exists(path))
            return Results.File(path);
        // As a stream, because a byte array would be copied for each slow player.
        return File.Exists(Path.Combine(path, "manifest.json")) ? Results.Stream(new MemoryStream(Pack(path))) : Results.NotFound();
    }

    /// <summary>Packs a folder at the first request, and again only if its files have changed.</summary>
    private byte[] Pack(string path)
    {
        var state = new HashCode();
        foreach (var file in new DirectoryInfo(path).EnumerateFiles("*", SearchOption.AllDirectories))
            state.Add((file.FullName, file.Length, file.LastWriteTimeUtc));
        lock (bundles)
        {
            if (!bundles.TryGetValue(path, out var bundle) || bundle.State != state.ToHashCode())
                bundles[path] = bundle = (state.ToHashCode(), BundleFolder.Pack(path));
            return bundle.Bytes;
        }
    }
}
