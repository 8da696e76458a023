/*
 * Runs FileHelper and GameDataFile on real files below the data folder, with random names so that
 * tests don't meet each other's files. Stepper.Run delivers the results of the asynchronous calls.
 * Failed reads and writes are expected as an empty string, false or null, while deleting outside
 * the data folder and saving under a name that leads out of it throw.
 */
using Engine;
using Xunit;

namespace LanternBeat.Core;

public sealed class FileHelperTests
{
    private readonly FileHelper files = new();
    private readonly string folder = DataFiles.PathOf(Guid.NewGuid().ToString())!;

    [Fact]
    public void WhatIsWrittenCanBeReadAndDeleted()
    {
        string text = Path.Combine(folder, "deep/note.txt");
        string bytes = Path.Combine(folder, "song.bin");

        Assert.Equal(text, files.WriteText(text, "Đèn lồng 🏮"));
        Assert.Equal(true, Stepper.Run(files.WriteBytesAsync(bytes, [1, 2, 3, 4])));
        // The shorter content has to replace the file completely; otherwise 2, 3, 4 would still
        // follow the 5.
        Assert.Equal(true, Stepper.Run(files.WriteBytesAsync(bytes, [5])));

        Assert.Equal("Đèn lồng 🏮", files.ReadText(text));
        Assert.Equal(new byte[] { 5 }, Stepper.Run(files.ReadBytesAsync(bytes)));
        Assert.Equal(2, Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Length);   // no temporary files are left

        files.DeleteFile(bytes);
        // Deleting what is already gone must not throw, for files as for folders.
        files.DeleteFile(bytes);
        files.DeleteDirectory(folder);
        files.DeleteDirectory(folder);
        Assert.False(files.FileExists(text) || Directory.Exists(folder));
    }

    [Fact]
    public void AFailureIsToldAndSparesTheFile()
    {
        string path = Path.Combine(folder, "taken");
        // A folder that isn't empty occupies the path, so no file can take its place.
        Directory.CreateDirectory(Path.Combine(path, "by a folder"));

        Assert.Equal("", files.WriteText(path, "x"));
        Assert.Equal(false, Stepper.Run(files.WriteBytesAsync(path, [1])));
        Assert.Null(Stepper.Run(files.ReadBytesAsync(path)));
        Assert.Empty(Directory.GetFiles(folder));
    }

    [Fact]
    public void GeneratedDataReplacesWhatWasThere()
    {
        string name = Guid.NewGuid().ToString();

        GameDataFile.Save(new[] { "a longer list", "of lanterns 灯" }, name);
        GameDataFile.Save(new[] { "灯" }, name);

        Assert.Equal(["灯"], GameUtils.FromJson<string[]>(files.ReadText(DataFiles.PathOf($"{name}.dat")!), name)!);
        Assert.Throws<ArgumentException>(() => GameDataFile.Save("x", "../x"));
    }

    [Theory]
    [InlineData("..")]
    [InlineData("../other/x")]
    [InlineData("/etc")]
    [InlineData("a/../..")]
    [InlineData(".")]
    public void NothingOutsideTheDataFolderIsTouched(string step)
    {
        // Path.Combine drops the first part when the second is rooted, so "/etc" stays "/etc". The
        // step "." is the data folder itself, which is refused as well.
        string path = Path.Combine(Application.DataFolder, step);

        Assert.Throws<UnauthorizedAccessException>(() => files.DeleteDirectory(path));
        Assert.Equal("", files.WriteText(path, "x"));
        Assert.False(files.FileExists(path));
    }
}
