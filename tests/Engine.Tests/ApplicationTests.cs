using Xunit;

namespace Engine.Tests;

public class ApplicationTests
{
    [Theory]
    [InlineData("https://lantern.example/fan?x=1", true)]
    [InlineData("HTTP://lantern.example", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("/usr/bin/xterm", false)]
    [InlineData("lantern.example", false)]
    [InlineData("", false)]
    [InlineData(null, false)]
    public void OnlyPagesOfTheWebAreOpened(string? address, bool opens)
    {
        var (browser, write) = (Application.Browser, Log.Write);
        var opened = new List<Uri>();
        (Application.Browser, Log.Write) = (opened.Add, static _ => { });
        try
        {
            Assert.Equal(opens, Application.OpenLink(address));
            Assert.Equal(opens ? 1 : 0, opened.Count);
        }
        finally
        {
            (Application.Browser, Log.Write) = (browser, write);
        }
    }

    [Fact]
    public void ALogThatCantBeWrittenEndsNothing()
    {
        var console = Console.Error;
        Console.SetError(new FullDisk());
        try
        {
            Log.Error("The disk is full.");
        }
        finally
        {
            Console.SetError(console);
        }
    }

    [Fact]
    public void AFileIsReplacedAsAWholeAndItsForerunnerKept()
    {
        string path = DataFiles.PathOf($"{Guid.NewGuid()}/file")!, spare = path + ".old";
        AtomicFile.Write(path, "first"u8, spare);
        AtomicFile.Write(path, "second"u8, spare);
        Directory.CreateDirectory(path + ".blocked/x");
        Assert.ThrowsAny<Exception>(() => AtomicFile.Write(path + ".blocked", "third"u8));

        Assert.Equal(("second", "first"), (File.ReadAllText(path), File.ReadAllText(spare)));
        Assert.Equal(2, Directory.GetFiles(Path.GetDirectoryName(path)!).Length);
    }

    private sealed class FullDisk : StringWriter
    {
        public override void WriteLine(string? value) => throw new IOException("No space left on device");
    }
}
