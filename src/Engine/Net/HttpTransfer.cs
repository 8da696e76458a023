using System.Net;
using System.Net.Http.Headers;

namespace Engine;

/// <summary>A web request, which starts when it is made. Disposing cancels it.</summary>
public sealed class HttpTransfer : IOperation, IDisposable
{
    private static readonly TimeSpan IdleTimeout = TimeSpan.FromSeconds(10);

    // Limits in bytes, counted after decompression: a response may be endless, and a small one may decompress to many gigabytes.
    private const long MaxInMemory = 32L << 20;
    private const long MaxOnDisk = 1L << 30;

    private static readonly HttpClient Client = new(new SocketsHttpHandler
    {
        AutomaticDecompression = DecompressionMethods.All,
        ConnectTimeout = IdleTimeout,
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),   // else a server that moves to a new address is never found again
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,   // a large file may take long, as long as some of it arrives
    };

    private readonly CancellationTokenSource ending = new();
    private readonly Task<HttpResponse> transfer;
    private volatile float progress;

    /// <param name="method">HTTP method, such as GET.</param>
    /// <param name="address">A web address, or <c>file://</c> for a file that belongs to the program.</param>
    /// <param name="headers">Headers of the request. A Content-Type among them is ignored.</param>
    /// <param name="bodyType">Content type of the body, such as application/json.</param>
    /// <param name="target">Path of a new file for the content of the response. After a failure, it may hold a part of it.</param>
    public HttpTransfer(
        string method, string address, IReadOnlyDictionary<string, string>? headers = null, byte[]? body = null, string? bodyType = null, string? target = null)
    {
        transfer = Task.Run(async () =>
        {
            try
            {
                if (!Uri.TryCreate(address, UriKind.Absolute, out var place))
                    return HttpResponse.Failed(address.Length == 0 ? "no address is set" : "this is no address");
                return place.IsFile ? await ReadAsync(place.LocalPath, target) : await FetchAsync(Request(method, place, headers, body, bodyType), target);
            }
            catch (Exception wrong) when (wrong is HttpRequestException or IOException or OperationCanceledException or UnauthorizedAccessException
                or NotSupportedException or InvalidDataException or FormatException or InvalidOperationException)
            {
                return HttpResponse.Failed(wrong is OperationCanceledException ? "the server went silent" : wrong.Message);
            }
        });
    }

    public bool IsDone => transfer.IsCompleted;

    /// <summary>From 0 to 1; stays 0 if the server doesn't tell the size.</summary>
    public float Progress => progress;

    /// <summary>Throws while the transfer is running.</summary>
    public HttpResponse Response => IsDone ? transfer.Result : throw new InvalidOperationException("The transfer still runs.");

    public void Dispose() => ending.Cancel();

    private static HttpRequestMessage Request(string method, Uri address, IReadOnlyDictionary<string, string>? headers, byte[]? body, string? bodyType)
    {
        var request = new HttpRequestMessage(new HttpMethod(method), address);
        if (body is not null)
        {
            request.Content = new ByteArrayContent(body);
            request.Content.Headers.ContentType = bodyType is null ? null : MediaTypeHeaderValue.Parse(bodyType);
        }

        foreach (var (name, value) in headers ?? new Dictionary<string, string>())
            if (!name.Equals("Content-Type", StringComparison.OrdinalIgnoreCase))
                request.Headers.Add(name, value);
        return request;
    }

    private async Task<HttpResponse> FetchAsync(HttpRequestMessage request, string? target)
    {
        using (request)
        {
            ending.CancelAfter(IdleTimeout);
            using var response = await Client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, ending.Token);
            await using var stream = await response.Content.ReadAsStreamAsync(ending.Token);
            long? size = response.Content.Headers.ContentLength;
            await using Stream body = target is null ? new MemoryStream() : Create(target);
            long most = target is null ? MaxInMemory : MaxOnDisk;
            byte[] buffer = new byte[64 * 1024];
            for (int read; (read = await stream.ReadAsync(buffer, ending.Token)) > 0;)
            {
                if (body.Length + read > most)
                    return HttpResponse.Failed($"the answer is longer than {most >> 20} MB");
                ending.CancelAfter(IdleTimeout);
                await body.WriteAsync(buffer.AsMemory(0, read), ending.Token);
                progress = size > 0 ? Math.Min(1, (float)body.Length / size.Value) : 0;
            }

            return new((int)response.StatusCode, (body as MemoryStream)?.ToArray() ?? []);
        }
    }

    /// <summary>Reads only files that belong to the program: an address may come from a server, and must not reach the player's own files.</summary>
    private async Task<HttpResponse> ReadAsync(string path, string? target)
    {
        if (!DataFiles.Holds(path) && !Resources.Holds(path))
            return HttpResponse.Failed("this file doesn't belong to the program");
        if (target is null)
            return new(200, await File.ReadAllBytesAsync(path, ending.Token));
        await using var from = File.OpenRead(path);
        await using var to = Create(target);
        await from.CopyToAsync(to, ending.Token);
        return new(200, []);
    }

    private static FileStream Create(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        return new(path, FileMode.Create, FileAccess.Write, FileShare.Delete);   // whoever cancels a transfer can delete the file at once
    }
}
