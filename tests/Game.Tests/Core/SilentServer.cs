/*
 * Gives tests a server that accepts connections but never answers, so that a client has to give up
 * by itself.
 */
using System.Net;
using System.Net.Sockets;

namespace LanternBeat.Core;

/// <summary>Takes every call on this machine, and never says a word.</summary>
public sealed class SilentServer : IDisposable
{
    /// <summary>
    /// Port 0 lets the system choose a free port, which Address reads after the start.
    /// </summary>
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly List<TcpClient> callers = [];

    public SilentServer()
    {
        listener.Start();
        // Not awaited: it accepts callers in the background until Dispose closes the listener.
        _ = ListenAsync();
    }

    public string Address => $"http://127.0.0.1:{((IPEndPoint)listener.LocalEndpoint).Port}";

    public int Requests => callers.Count;

    public void Dispose()
    {
        listener.Dispose();
        callers.ForEach(static c => c.Dispose());
    }

    private async Task ListenAsync()
    {
        try
        {
            while (true)
                callers.Add(await listener.AcceptTcpClientAsync());
        }
        catch (SocketException)
        {
            // It has been closed.
        }
    }
}
