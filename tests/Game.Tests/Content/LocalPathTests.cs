/*
 * Checks that FileDownloadClient.GetLocalPath gives different addresses different files, all
 * within the Downloads folder.
 */
using Engine;
using LanternBeat.Ui;
using Xunit;

namespace LanternBeat.Content;

public class LocalPathTests
{
    [Fact]
    public void EveryAddressHasAFileOfItsOwnInsideTheFolderOfDownloads()
    {
        var client = new FileDownloadClient(new TestScene().Add<PoolReturns>());
        // The pairs differ only in host, port or query. The others try a name used elsewhere,
        // encoded steps to parent folders, and a name of 400 letters, too long for common file
        // systems.
        string[] urls =
        [
            "https://one.example/a/fox.gif", "https://two.example/a/fox.gif", "https://one.example:81/a/fox.gif",
            "https://one.example/a/fox.gif?v=1", "https://one.example/a/fox.gif?v=2", "https://one.example/gamedata.dat",
            "https://one.example/..%2F..%2Fpreferences.json", $"https://one.example/{new string('x', 400)}",
        ];

        var paths = urls.Select(client.GetLocalPath).ToList();

        Assert.Equal(urls.Length, paths.Distinct().Count());
        Assert.All(paths, path => Assert.StartsWith(Path.Combine(Application.DataFolder, "Downloads"), Path.GetFullPath(path), StringComparison.Ordinal));
        Assert.Equal("", client.GetLocalPath("no address"));
    }
}
