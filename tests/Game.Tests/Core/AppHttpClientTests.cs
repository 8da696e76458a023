/*
 * Sends real requests to a loopback server and checks both sides: what the server received and
 * what the client made of the answer. The client's methods return routines that do their work only
 * while Stepper.Run steps them to their last result. An HttpClientResponse stands for an answer
 * and a DownloadErrorResult for a failure, and the tests fix where the line between them runs.
 */
using System.IO.Compression;
using System.Text;
using System.Text.Json;
using Engine;
using Xunit;

namespace LanternBeat.Core;

public sealed class AppHttpClientTests : IDisposable
{
    private readonly LoopbackServer server = new();
    private readonly AppHttpClient client = new();

    public void Dispose() => server.Dispose();

    [Theory]
    [InlineData("Nguyễn Thị Ánh")]
    [InlineData("灯笼节 ランタン 등불")]
    [InlineData("مهرجان الفوانيس")]
    [InlineData("Ёлка \"quoted\" \\ </script> 🏮👨‍👩‍👧")]
    public void NamesInEveryScriptArriveUnchanged(string name)
    {
        server.Answer = Encoding.UTF8.GetBytes(name);

        // The caller's Content-Type is given on purpose: the body is JSON, so application/json
        // must win over it.
        var answer = Assert.IsType<HttpClientResponse>(Stepper.Run(client.Post(server.Address, new Feedback { name = name }, new Dictionary<string, string> { ["Content-Type"] = "text/plain" })));

        Assert.Equal(name, JsonDocument.Parse(server.Received).RootElement.GetProperty("name").GetString());
        Assert.Equal("application/json", server.ContentType);
        Assert.Equal(name, answer.Text);
    }

    [Theory]
    [InlineData("", "/?q=a%20b%26c&n%3D=1")]
    [InlineData("list?page=2", "/list?page=2&q=a%20b%26c&n%3D=1")]
    public void QueriesAreEscapedAndAdded(string path, string expected)
    {
        // The characters that would break a query sit in both value and key: "a b&c" becomes
        // a%20b%26c and "n=" becomes n%3D. The first pair is joined with "?" or, if the path
        // already has a query, with "&".
        Stepper.Run(client.Get(server.Address + path, queries: new Dictionary<string, string> { ["q"] = "a b&c", ["n="] = "1" }));

        Assert.Equal(expected, server.Asked);
    }

    [Fact]
    public void ARefusalIsAnErrorOfGetAndAnAnswerOfPost()
    {
        (server.Status, server.Answer) = (500, "broken"u8.ToArray());

        var got = Assert.IsType<DownloadErrorResult>(Stepper.Run(client.Get(server.Address)));
        // Post hands a status of 500 on with its text, so callers must look at IsSuccess; the type
        // alone doesn't tell them.
        var posted = Assert.IsType<HttpClientResponse>(Stepper.Run(client.Post(server.Address, new Feedback())));

        Assert.Equal("Protocol error, checking url again!!!", got.message);
        Assert.Equal((false, 500, "broken"), (posted.IsSuccess, posted.status, posted.Text));
    }

    /// <summary>A few kilobytes that unpack to more than anybody needs.</summary>
    [Fact]
    public void AnAnswerThatWouldFillTheMemoryIsGivenUp()
    {
        var packed = new MemoryStream();
        // Forty blocks of 1 MB pass the limit of 32 MB. The zip stream must be closed before the
        // bytes are taken, as it writes its end only then.
        using (var zip = new GZipStream(packed, CompressionLevel.Fastest, leaveOpen: true))
            for (int megabyte = 0; megabyte < 40; megabyte++)
                zip.Write(new byte[1 << 20]);
        (server.Answer, server.Packing) = (packed.ToArray(), "gzip");

        using var transfer = new HttpTransfer("GET", server.Address);
        SpinWait.SpinUntil(() => transfer.IsDone);

        Assert.Equal("the answer is longer than 32 MB", transfer.Response.Problem);
    }

    [Theory]
    [InlineData("")]
    [InlineData("http://127.0.0.1:1/")]
    [InlineData("ftp://127.0.0.1/x")]
    [InlineData("file:///etc/hostname")]
    public void WhatCannotBeReachedIsAConnectionError(string url)
    {
        // The error is compared by value, so all three methods must give the same message. An
        // existing local file is no exception: a file address isn't readable just because it is
        // one.
        foreach (var request in new[] { client.Get(url), client.Post(url, 1), client.Put(url, 1) })
            Assert.Equal(new DownloadErrorResult("Connection error!!!"), Stepper.Run(request));
    }

    [Fact]
    public void AnAnswerThatCannotBeUnpackedIsAnError()
    {
        (server.Packing, server.Answer) = ("gzip", "not packed at all"u8.ToArray());

        foreach (var request in new[] { client.Get(server.Address), client.Post(server.Address, 1) })
            Assert.IsType<DownloadErrorResult>(Stepper.Run(request));
    }

    [Fact]
    public void DownloadedFilesAreReadThroughTheSameDoor()
    {
        // The name holds a space, a "#" and a literal "%20". Unless ToFileUrl escapes them, "#"
        // would start a fragment and "%20" would turn into a space, and another file would be
        // asked for.
        string path = DataFiles.PathOf("packs/a%20b #1.bundle")!;
        AtomicFile.Write(path, [1, 2, 3]);

        var read = Assert.IsType<HttpClientResponse>(Stepper.Run(client.Get(AssetPathUtil.ToFileUrl(path))));

        Assert.Equal([1, 2, 3], read.data);
    }

    private sealed class Feedback
    {
        /// <summary>
        /// The body must contain this public field under its own name, as the server's copy is
        /// searched for "name".
        /// </summary>
        public string name = "";
    }
}
