/*
 * Tests ImageLoader and ImageDownloader against a LoopbackServer whose answer is set by each test.
 * Its count of requests tells whether a picture came from the network or from the kept copy, and
 * the width of the square tells which answer is shown. Load starts a request, steps the scene
 * until the picture appears or the object is hidden, and then waits for the copy so that the next
 * call can rely on it.
 */
using System.Text;
using Engine;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Core;

public sealed class ImageLoaderTests : IDisposable
{
    private readonly TestScene scene = new();
    private readonly LoopbackServer server = new();
    private readonly ImageLoader loader;
    /// <summary>
    /// xUnit creates a new instance for each case, so the random name keeps a case from finding the
    /// copy of another.
    /// </summary>
    private readonly string copy = DataFiles.PathOf($"pictures/{Guid.NewGuid()}")!;

    public ImageLoaderTests()
    {
        Preferences.Close();
        loader = scene.Add<Image>().Object.Add<ImageLoader>(l => l.image = l.Object.Get<Image>());
        server.Answer = Square(10);
    }

    public void Dispose() => server.Dispose();

    [Fact]
    public void ACopyIsKeptAndTakenWhileItIsFresh()
    {
        Assert.Equal(10, Load(hours: 72));
        Assert.Equal(10, Load(hours: 72));
        Assert.Equal(1, server.Requests);

        // The copy now counts as 71 hours old: fresh for a limit of 72, too old for the limit of
        // 70 below. A limit of 0 asks the server again even right after a download.
        DataStores.Instance.AssetCacheStore.SetCacheTime(DateTime.UtcNow.AddHours(-71), server.Address);
        Load(hours: 72);
        Assert.Equal(1, server.Requests);

        server.Answer = Square(20);
        Assert.Equal(20, Load(hours: 70));
        Assert.Equal(20, Load(hours: 0));
        Assert.Equal(3, server.Requests);
    }

    [Theory]
    [InlineData(404, "<svg width=\"9\" height=\"9\"/>")]
    [InlineData(200, "this is no picture")]
    [InlineData(200, "")]
    public void WhatIsNoPictureIsHiddenAndNotKept(int status, string answer)
    {
        (server.Status, server.Answer) = (status, Encoding.UTF8.GetBytes(answer));
        Assert.Null(Load(hours: 72));
        // A copy of a bad answer would be shown by later loads without asking the server, so none
        // may be left.
        Assert.False(loader.Object.IsActive || File.Exists(copy));

        (server.Status, server.Answer) = (200, Square(10));
        Assert.Equal(10, Load(hours: 72));
        Assert.True(loader.Object.IsActive);
    }

    [Fact]
    public void TheLastRequestWins()
    {
        loader.LoadFromUrl(server.Address + "first", "", 0);
        scene.WaitFor(() => server.Requests == 1);
        server.Answer = Square(20);
        loader.LoadFromUrl(server.Address + "second", "", 0);

        scene.WaitFor(() => loader.image!.picture is not null);
        // Gives a late answer to the first request time to arrive, which must not replace the
        // second picture.
        scene.Run(1);

        Assert.Equal(20, loader.image!.picture!.Size.X);
        loader.LoadFromUrl("", "", 0);
        Assert.False(loader.Object.IsActive);
    }

    [Theory]
    [InlineData("image", 200, "<svg width=\"9\" height=\"9\"/>", true, true)]
    [InlineData("image", 200, "no picture", false, false)]
    [InlineData("json", 200, "{}", true, true)]
    [InlineData("json", 500, "{}", false, false)]
    [InlineData("other", 200, "{}", true, false)]
    [InlineData("json", 200, "{}", false, false, "../")]
    public void ADownloadAlwaysAnswers(string type, int status, string answer, bool succeeds, bool isKept, string folder = "")
    {
        string name = $"/{folder}{Guid.NewGuid()}.{type}";
        (server.Status, server.Answer) = (status, Encoding.UTF8.GetBytes(answer));
        // Stays null until the callback comes, so the wait below also proves that failures are
        // reported. An unknown type succeeds but keeps nothing, and a name that leads upwards
        // fails.
        bool? told = null;

        ImageDownloader.download(server.Address, name, type, good => told = good);
        scene.WaitFor(() => told is not null);

        Assert.Equal((succeeds, isKept), (told, ImageDownloader.isFileExist(name)));
        Assert.Equal(isKept ? answer : "", ImageDownloader.loadText(name));
    }

    private static byte[] Square(int size) => Encoding.UTF8.GetBytes($"""<svg xmlns="http://www.w3.org/2000/svg" width="{size}" height="{size}"/>""");

    /// <summary>Returns the width of the picture that is shown in the end.</summary>
    private float? Load(int hours)
    {
        loader.LoadFromUrl(server.Address, copy, hours);
        scene.WaitFor(() => loader.image!.picture is not null || !loader.Object.IsActive);
        scene.Run(0.2f);   // the copy is written after the picture is shown
        // Also waits for the time that is recorded for the copy. The limit of 1000 hours accepts
        // the entry that a test has set 71 hours back. With a limit of 0, or without a picture,
        // there is no copy to wait for.
        scene.WaitFor(() => loader.image!.picture is null || hours == 0 || File.Exists(copy) && !DataStores.Instance.AssetCacheStore.IsExpired(server.Address, 1000));
        return loader.image!.picture?.Size.X;
    }
}
