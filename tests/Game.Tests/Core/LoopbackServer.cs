/*
 * Answers HTTP requests on a free loopback port. The constructor picks the port, starts the
 * listener and leaves AnswerAsync running, which takes one request after another until Dispose
 * closes the listener. Each request is recorded before Requests goes up, so a test waits for the
 * count and then reads what was received. Status, Packing and Answer are read anew for each
 * answer.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace LanternBeat.Core;

/// <summary>A server on this machine that remembers what it was asked and answers as told.</summary>
public sealed class LoopbackServer : IDisposable
{
    private readonly HttpListener listener = new();

    public LoopbackServer()
    {
        // HttpListener needs a definite port in its prefix. Port 0 lets the system pick a free
        // one, which is released before the listener takes it.
        using (var free = new TcpListener(IPAddress.Loopback, 0))
        {
            free.Start();
            Address = $"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}/";
        }

        listener.Prefixes.Add(Address);
        listener.Start();
        _ = AnswerAsync();
    }

    public string Address { get; }

    public int Status { get; set; } = 200;

    public byte[] Answer { get; set; } = [];

    /// <summary>Content encoding that the answer claims to have.</summary>
    public string? Packing { get; set; }

    /// <summary>The last request: what follows the host, as it was sent.</summary>
    public string Asked { get; private set; } = "";

    public string? ContentType { get; private set; }

    public byte[] Received { get; private set; } = [];

    public int Requests { get; private set; }

    public string ReceivedText => Encoding.UTF8.GetString(Received);

    public void Dispose() => listener.Close();

    private async Task AnswerAsync()
    {
        while (listener.IsListening)
        {
            HttpListenerContext context;
            try
            {
                // Closing the listener makes this wait throw, which is how the loop normally ends.
                context = await listener.GetContextAsync();
            }
            catch (Exception closed) when (closed is HttpListenerException or ObjectDisposedException)
            {
                return;
            }

            var body = new MemoryStream();
            await context.Request.InputStream.CopyToAsync(body);
            (Asked, ContentType, Received) = (context.Request.RawUrl!, context.Request.ContentType, body.ToArray());
            Requests++;
            context.Response.StatusCode = Status;
            if (Packing is not null)
                context.Response.AddHeader("Content-Encoding", Packing);
            // Status, headers and length have to be set before the first byte of the body is
            // written.
            context.Response.ContentLength64 = Answer.Length;
            await context.Response.OutputStream.WriteAsync(Answer);
            context.Response.Close();
        }
    }
}
