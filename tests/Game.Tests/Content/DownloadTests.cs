/*
 * Checks downloads against a local server: what a routine reports, which file is left on disk and
 * how many requests were made. Most tests go through AssetClient.Download, with an old file
 * already at the target path; the one about bundles uses FileDownloaderClient and its cache.
 * Outcomes runs a routine to its end, so a single outcome means that success or failure was told
 * once. Tests that change GameConfig or GameController.THIS put them back in a finally block,
 * since these are static and outlive the test.
 */
using System.Collections;
using Engine;
using LanternBeat.Core;
using LanternBeat.Gameplay;
using LanternBeat.Online;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Content;

public sealed class DownloadTests : ContentWorld
{
    private const string Nowhere = "http://127.0.0.1:1";

    private static readonly byte[] New = Bundle(("note.json", "new"));

    private readonly string path;

    public DownloadTests()
    {
        // The test framework makes a new object for each test, so each one begins with "old" on
        // disk and New on the server.
        path = Path.Combine(Application.DataFolder, "bundles", "song");
        Serve("song", New);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, "old");
    }

    /// <summary>
    /// These are only paths, because the address of the server is not known until a test object
    /// exists. The empty one becomes Nowhere in AddressOf.
    /// </summary>
    public static TheoryData<string> Troubles => ["/missing", "/cut/song", "/damaged/song", "/empty/song", ""];

    [Theory]
    [MemberData(nameof(Troubles))]
    public void WhateverGoesWrongIsToldOnceAndTheOldFileStays(string trouble)
    {
        var outcome = Outcomes(Download(AddressOf(trouble), null));

        Assert.IsType<DownloadErrorResult>(Assert.Single(outcome));
        Assert.Equal("old", File.ReadAllText(path));
        // The old file must be the only one in the data folder, so a failed download leaves no
        // partial file behind.
        Assert.Equal([path], Directory.GetFiles(Application.DataFolder, "*", SearchOption.AllDirectories));
    }

    [Theory]
    [MemberData(nameof(Troubles))]
    public void TheSecondServerTakesOver(string trouble)
    {
        var outcome = Outcomes(Download(AddressOf(trouble), Server.Address + "/song"));

        Assert.False(Assert.IsType<HttpClientResponse>(Assert.Single(outcome)).isFromCache);
        Assert.Equal(New, File.ReadAllBytes(path));
    }

    [Fact]
    public void AFileThatCannotBeWrittenIsAFailure()
    {
        // A file takes the name of the folder that unfinished downloads need, so that folder
        // cannot be made.
        File.WriteAllText(Path.Combine(Application.DataFolder, "Unfinished"), "no folder");

        Assert.IsType<DownloadErrorResult>(Assert.Single(Outcomes(Download(Server.Address + "/song", null))));
        Assert.Equal("old", File.ReadAllText(path));
    }

    [Fact]
    public void AGoodFileIsKeptAndADamagedOneFetchedAgain()
    {
        // The file on disk is "old", which is not a readable bundle, so the first call fetches it
        // although caching is allowed. The second finds a good file and makes no request.
        var first = Assert.IsType<HttpClientResponse>(Assert.Single(Outcomes(Download(Server.Address + "/song", null, allowToCache: true))));
        var second = Assert.IsType<HttpClientResponse>(Assert.Single(Outcomes(Download(Server.Address + "/song", null, allowToCache: true))));

        Assert.Equal((false, true, 1), (first.isFromCache, second.isFromCache, Server.Requests));
    }

    [Fact]
    public void WhoeverNeedsAFileThatIsBeingDownloadedWaitsForIt()
    {
        Scene.Add<Host>().StartRoutine(Download(Server.Address + "/slow/song", null, allowToCache: true));
        // The second download must begin while the first is under way, so this waits until the
        // server has its request.
        Scene.WaitFor(() => Server.Requests == 1);

        // The two addresses differ but the path is the same: the second routine waits for the
        // file, not for the address, and then takes it from the cache.
        Assert.True(Assert.IsType<HttpClientResponse>(Assert.Single(Outcomes(Download(Server.Address + "/song", null, allowToCache: true)))).isFromCache);
        Assert.Equal(1, Server.Requests);
        Assert.Equal(New, File.ReadAllBytes(path));
    }

    [Theory]
    [InlineData("Yes")]
    [InlineData("No")]
    public void ASlowServerLetsThePlayerChoose(string answer)
    {
        // With no waiting time the question comes at once. The finally block sets the usual 20
        // again.
        GameConfig.TIME_WAIT_DOWNLOAD_TO_CHANGE_SERVER = 0;
        try
        {
            var client = ApplicationClient.Instance.AssetClient;
            var download = Scene.Add<Host>().StartRoutine(client.Download(Server.Address + "/slow/song", path, false, false, Server.Address + "/song", BundleFile.IsReadable));
            // The first request must have arrived before the answer, or the count below would
            // depend on timing.
            Scene.WaitFor(() => CommonPopup.ins.container.IsActive && Server.Requests == 1);

            (answer == "Yes" ? CommonPopup.ins.button1 : CommonPopup.ins.button2).Click();
            Scene.WaitFor(() => download.IsDone);

            Scene.WaitFor(() => !CommonPopup.ins.container.IsActive);
            // "Yes" sends a second request, to the other address. "No" stays with the slow one,
            // which still delivers the file.
            Assert.Equal(answer == "Yes" ? 2 : 1, Server.Requests);
            Assert.Equal(New, File.ReadAllBytes(path));
        }
        finally
        {
            GameConfig.TIME_WAIT_DOWNLOAD_TO_CHANGE_SERVER = 20;
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void NobodyIsAskedInASongOrDuringAnotherQuestion(bool isInSong)
    {
        GameConfig.TIME_WAIT_DOWNLOAD_TO_CHANGE_SERVER = 0;
        if (isInSong)
            GameController.THIS = new() { isGameStarted = true };
        else
            CommonPopup.ins.Show("", "Buy this song?", "Yes", null, closeWhenTouchOut: true);
        try
        {
            Outcomes(Download(Server.Address + "/slow/song", Server.Address + "/song"));

            Assert.DoesNotContain("server", CommonPopup.ins.messageText.Written, StringComparison.Ordinal);
            // A single request shows that the download did not change servers without asking
            // either.
            Assert.Equal(1, Server.Requests);
        }
        finally
        {
            GameController.THIS = null!;
            GameConfig.TIME_WAIT_DOWNLOAD_TO_CHANGE_SERVER = 20;
        }
    }

    [Fact]
    public void TheQuestionAboutASlowServerMakesRoomForASong()
    {
        GameConfig.TIME_WAIT_DOWNLOAD_TO_CHANGE_SERVER = 0;
        GameController.THIS = new();   // still loading
        try
        {
            Scene.Add<Host>().StartRoutine(Download(Server.Address + "/slow/song", Server.Address + "/song"));
            Scene.WaitFor(() => CommonPopup.ins.IsShown);
            // The question is allowed while the song loads, and must close by itself once the song
            // starts.
            GameController.THIS.isGameStarted = true;
            Scene.Run(0.1f);

            Assert.False(CommonPopup.ins.IsShown);
        }
        finally
        {
            GameController.THIS = null!;
            GameConfig.TIME_WAIT_DOWNLOAD_TO_CHANGE_SERVER = 20;
        }
    }

    [Theory]
    [InlineData("/packs/a%20b.bundle?v=3")]
    [InlineData("/gamedata.dat")]
    [InlineData("/../../gamedata.dat")]
    [InlineData("/..%2f..%2fgamedata.dat")]
    [InlineData("/")]
    public void AddressesNameFilesOfTheirOwnFolder(string address)
    {
        string local = ApplicationClient.Instance.FileDownloaderClient.GetLocalPath("https://content.example" + address);

        // GetFullPath resolves the dots first. The separator at the end rules out the folder
        // itself and a neighbour whose name only begins the same.
        Assert.StartsWith(Path.Combine(Application.DataFolder, "Downloads") + Path.DirectorySeparatorChar, Path.GetFullPath(local), StringComparison.Ordinal);
    }

    [Fact]
    public void ABundleIsDownloadedOnceAndThenComesFromTheCacheUntilItIsOld()
    {
        var client = ApplicationClient.Instance.FileDownloaderClient;
        string url = Server.Address + "/song?v=1";
        // LoadCachedBundle only looks in the cache, so on a fresh machine it fails without a
        // request.
        Assert.IsType<DownloadErrorResult>(Assert.Single(Outcomes(client.LoadCachedBundle(url, false, 12))));

        Assert.NotNull(Assert.IsType<LoadedBundleResult>(Assert.Single(Outcomes(client.DownloadBundle(url, true, 12)))).bundle);
        Assert.NotNull(Assert.IsType<LoadedBundleResult>(Assert.Single(Outcomes(client.DownloadBundle(url, true, 12)))).bundle);
        Assert.Equal(1, Server.Requests);

        // The bundle is closed before its file is damaged, so that the next call has to judge the
        // file on disk.
        AssetBundleCenter.Instance.Close(client.GetLocalPath(url));
        File.WriteAllText(client.GetLocalPath(url), "cut short");
        Assert.NotNull(Assert.IsType<LoadedBundleResult>(Assert.Single(Outcomes(client.DownloadBundle(url, true, 12)))).bundle);
        // The last argument limits the age of a cached file. With -1 even the one just fetched is
        // too old, which makes the third request after the first fetch and the repair.
        Assert.NotNull(Assert.IsType<LoadedBundleResult>(Assert.Single(Outcomes(client.DownloadBundle(url, true, -1)))).bundle);
        Assert.Equal(3, Server.Requests);
    }

    private string AddressOf(string trouble) => trouble.Length == 0 ? Nowhere : Server.Address + trouble;

    private IEnumerator Download(string url, string? backup, bool allowToCache = false) =>
        ApplicationClient.Instance.AssetClient.Download(url, path, allowToCache, isLoadData: false, backup, BundleFile.IsReadable);
}
