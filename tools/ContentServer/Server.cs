using System.Net;
using System.Net.Sockets;

namespace ContentServer;

/// <summary>
/// Serves a folder to this machine alone. A folder below it that has a manifest is served as the bundle it makes.
/// The first step of an address can ask for trouble: <c>/slow</c>, <c>/cut</c>, <c>/damaged</c>, <c>/empty</c>.
/// </summary>
public sealed class Server : IDisposable
{
    private readonly HttpListener listener = new();
    private readonly string folder;
    private int requests;

    /// <param name="folder">With the files.</param>
    /// <param name="port">0 takes a free one.</param>
    public Server(string folder, int port = 0)
    {
        this.folder = Path.GetFullPath(folder);
        Address = $"http://127.0.0.1:{(port == 0 ? FreePort() : port)}";
        listener.Prefixes.Add(Address + "/");
        listener.Start();
        _ = ListenAsync();
    }

    public string Address { get; }

    public int Requests => requests;

    /// <summary>What a slow answer waits after each of its fifty parts.</summary>
    public TimeSpan SlowPause { get; init; } = TimeSpan.FromSeconds(0.1);

    /// <summary>Told the address and status of every answer.</summary>
    public Action<string, int> Answered { get; set; } = static (_, _) => { };

    public void Dispose() => listener.Close();

    private static int FreePort()
    {
        using var free = new TcpListener(IPAddress.Loopback, 0);
        free.Start();
        return ((IPEndPoint)free.LocalEndpoint).Port;
    }

    private async Task ListenAsync()
    {
        while (listener.IsListening)
        {
            try
            {
                _ = AnswerAsync(await listener.GetContextAsync());
            }
            catch (Exception closed) when (closed is HttpListenerException or ObjectDisposedException)
            {
                return;
            }
        }
    }

    private async Task AnswerAsync(HttpListenerContext context)
    {
        Interlocked.Increment(ref requests);
        string[] steps = context.Request.Url!.LocalPath.Trim('/').Split('/', 2);
        string trouble = steps[0] is "slow" or "cut" or "damaged" or "empty" && steps.Length > 1 ? steps[0] : "";
        byte[]? body = Find(trouble.Length > 0 ? steps[1] : string.Join('/', steps));
        var answer = context.Response;
        answer.StatusCode = body is null ? 404 : 200;
        answer.KeepAlive = false;   // or a server that takes this port later is asked over dead connections
        Answered(context.Request.RawUrl!, answer.StatusCode);
        try
        {
            await SendAsync(answer, trouble == "empty" ? [] : body ?? [], trouble);
        }
        catch (Exception gone) when (gone is HttpListenerException or IOException or ObjectDisposedException or InvalidOperationException)
        {
            answer.Abort();   // whoever asked has given up
        }
    }

    private async Task SendAsync(HttpListenerResponse answer, byte[] body, string trouble)
    {
        answer.ContentLength64 = body.Length;
        if (trouble == "damaged")
            Array.Fill(body, (byte)'?', 0, body.Length);
        int part = trouble == "slow" ? body.Length / 50 + 1 : body.Length / 2 + 1;
        for (int sent = 0; sent < body.Length; sent += part)
        {
            await answer.OutputStream.WriteAsync(body.AsMemory(sent, Math.Min(part, body.Length - sent)));
            await answer.OutputStream.FlushAsync();
            if (trouble == "cut")
            {
                answer.Abort();
                return;
            }

            if (trouble == "slow")
                await Task.Delay(SlowPause);
        }

        answer.Close();
    }

    private byte[]? Find(string name)
    {
        string path = Path.GetFullPath(Path.Combine(folder, name));
        if (!path.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal))
            return null;
        return File.Exists(path) ? File.ReadAllBytes(path) : File.Exists(Path.Combine(path, "manifest.json")) ? BundleFolder.Pack(path) : null;
    }
}
