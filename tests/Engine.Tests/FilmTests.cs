using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public sealed class FilmTests : IDisposable
{
    /// <summary>Four red pixels; after 0.1 s the second turns blue, after 0.4 s the last turns green, at 0.6 s it starts again.</summary>
    private static readonly byte[] Gif = Convert.FromBase64String(
        "R0lGODlhBAABAPAAAP8AAAAAACH5BAAKAAAAIf8LTkVUU0NBUEUyLjADAQAAACwAAAAABAABAAACAoRRACH5BAAeAAAALAEAAAABAAEAgAAA/wAA" +
        "AAICRAEAIfkEABQAAAAsAwAAAAEAAQCAAP8AAAAAAgJEAQA7");

    private readonly CpuSurface surface = new(40, 72);

    [Theory]
    [InlineData(0.05, "red red red red")]
    [InlineData(0.15, "red blue red red")]
    [InlineData(0.45, "red blue red lime")]
    [InlineData(0.65, "red red red red")]
    public void EachFrameKeepsWhatTheOnesBeforeItDrew(double seconds, string expected)
    {
        var frames = FilmFrames.Read(Gif, "film", static _ => { })!;

        var colours = expected.Split(' ').Select(name => name switch
        {
            "red" => SKColors.Red,
            "blue" => SKColors.Blue,
            _ => SKColors.Lime,
        });
        Assert.Equal(colours, frames.ColoursAt(seconds));
    }

    [Theory]
    [InlineData(120, 3)]
    [InlineData(100, 2)]
    [InlineData(10, 0)]
    [InlineData(0, 0)]
    public void ADamagedFileGivesItsWholeFrames(int bytes, int frames) =>
        Assert.Equal(frames, FilmFrames.Read(Gif[..bytes], "film", static _ => { })?.Pictures.Count ?? 0);

    /// <summary>Some kilobytes that would unpack to gigabytes. Every fourth frame is still needed for the frames after it.</summary>
    [Fact]
    public void AFilmKeepsOnlyWhatItStillNeeds()
    {
        const int Side = 800, Count = 300;
        byte[] side = BitConverter.GetBytes((short)Side);
        var file = new MemoryStream();
        file.Write([.. "GIF89a"u8, .. side, .. side, 0x80, 0, 0, 255, 0, 0, 0, 0, 255]);
        for (int i = 0; i < Count; i++)
            file.Write([0x21, 0xF9, 4, (byte)(i % 4 == 0 ? 4 : 12), 10, 0, 0, 0, 0x2C, (byte)i, 0, 0, 0, 1, 0, 1, 0, 0, 2, 2, 0x44, 1, 0]);
        file.WriteByte(0x3B);

        long before = Environment.WorkingSet, most = 0;
        var frames = FilmFrames.Read(file.ToArray(), "film", _ => most = Math.Max(most, Environment.WorkingSet - before))!;

        Assert.Equal(Count, frames.Pictures.Count);
        Assert.InRange(most >> 20, 0, 200);
    }

    [Fact]
    public void FilmsTogetherHaveALimit()
    {
        long usual = FilmFrames.MaxPixelsTogether;
        FilmFrames.MaxPixelsTogether = 0;

        var wrong = Record.Exception(static () => FilmFrames.Read(Gif, "film", static _ => { }));

        FilmFrames.MaxPixelsTogether = usual;
        Assert.IsType<InvalidDataException>(wrong);
        Assert.NotNull(FilmFrames.Read(Gif, "film", static _ => { }));
    }

    [Fact]
    public void ASpritePlaysPausesAndBeginsAnew()
    {
        var scene = new TestScene();
        var game = new GameRunner(surface);
        var film = new Film("film", Gif);
        var sprite = scene.Add<FilmSprite>(s => s.film = film);
        sprite.Object.LocalScale *= 270;
        while (!film.IsRead)
            game.Draw();
        game.Save(Path.GetTempFileName());

        Assert.Equal("red", Second());
        scene.Step(0.2f);
        scene.Step(0.1f);
        Assert.Equal("blue", Second());
        sprite.Pause();
        scene.Step(0.5f);
        Assert.Equal("blue", Second());
        sprite.Rewind();
        Assert.Equal("red", Second());

        string Second()
        {
            game.Save(Path.GetTempFileName());
            using var picture = surface.Capture();
            var colour = picture.GetPixel(15, 36);
            return colour.Red > colour.Blue ? "red" : "blue";
        }
    }

    public void Dispose() => surface.Dispose();
}
