/*
 * Runs the authors' tools on small inputs and checks both their results and the messages of their
 * FormatExceptions. The tests cover the expansion of chart events, the making of films from a
 * sprite sheet and its preview, the search for beats and the colours of a video. Inputs and
 * results lie in one temporary folder, which Write and Cut fill and which Dispose deletes. Films
 * and videos are read while the test goes on, so those tests wait before they compare.
 */
using Author;
using Engine;
using LanternBeat.Characters;
using LanternBeat.Characters.Animate;
using Xunit;

namespace LanternBeat.Tools;

/// <summary>The commands of the program for authors.</summary>
public sealed class AuthorTests : IDisposable
{
    /// <summary>Three squares of 4 pixels: red, green, blue.</summary>
    private const string Sheet = "iVBORw0KGgoAAAANSUhEUgAAAAwAAAAECAYAAAC6Jt6KAAAAF0lEQVR42mP4z8DwHxljQFRpTJGB1wAAblBfoZaIgrEAAAAASUVORK5CYII=";

    /// <summary>
    /// xUnit creates the class anew for each case, so no case sees the files of another.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// $1 to $3 stand for the values of the event that sets off the rule, here a, b and c. A
    /// reference may be repeated, but a second, different one stays as it is: $1$2 gives a$2. One
    /// that can't be resolved, such as $9, gives the event's own first value, and plain text is
    /// kept.
    /// </summary>
    [Theory]
    [InlineData("$2", "b")]
    [InlineData("x$1y$1", "xaya")]
    [InlineData("$1$2", "a$2")]
    [InlineData("$9", "a")]
    [InlineData("$", "a")]
    [InlineData("", "a")]
    [InlineData("0.5", "0.5")]
    public void AValueOfAnEventIsWrittenOut(string template, string expected)
    {
        // The second and third values have no template, so they come from the event as b and c.
        var rule = new AutoEvent { eventName = "drop", mappingEventItems = [new() { eventName = "Screen Shake", mappingEventData1 = template }] };

        var made = rule.Expand(new() { eventName = "drop", mappingEventData1 = "a", mappingEventData2 = "b", mappingEventData3 = "c" }).Single();

        Assert.Equal((expected, $"Screen Shake_{expected}_b_c"), (made.mappingEventData1, made.noteTag));
    }

    /// <summary>
    /// Events may stand in a list of their own or among the notes with -1 as the lane; the latter
    /// come out with lane 0. One event becomes as many as its rule has items, all at the same time,
    /// while an event without a rule, such as Lyric, passes unchanged.
    /// </summary>
    [Theory]
    [InlineData("""{"song":{"events":[[500,[["drop","2"],["Lyric","la"]]]]}}""", """{"song":{"events":[[500,[["Screen Shake","2","",""],["Add Camera Zoom","0.04","",""],["Lyric","la"]]]]}}""")]
    [InlineData("""{"song":{"notes":[{"sectionNotes":[[500,1,0],[500,-1,"drop","2"]]}]}}""", """{"song":{"notes":[{"sectionNotes":[[500,1,0],[500,0,"Screen Shake","2","",""],[500,0,"Add Camera Zoom","0.04","",""]]}]}}""")]
    [InlineData("""{"song":{"events":[500]}}""", "chart.json: an event is a time with a list")]
    [InlineData("""{"notes":[]}""", "chart.json is no chart")]
    [InlineData("""{"song":""", "chart.json, line 1: ")]
    [InlineData("", "chart.json is empty")]
    public void AChartGetsItsEvents(string chart, string expected)
    {
        // The first item names no value and so takes the 2 of the drop; the second brings its own
        // 0.04.
        string rules = Write("rules.json", """{"autoEvents":[{"eventName":"drop","mappingEventItems":[{"eventName":"Screen Shake"},{"eventName":"Add Camera Zoom","mappingEventData1":"0.04"}]}]}""");
        string path = Write("chart.json", chart), target = Path.Combine(folder, "out.json");

        // Catches the exception instead of expecting it, so that good and bad charts can share one
        // test.
        var wrong = Record.Exception(() => ChartWriter.Expand(path, rules, target));

        if (wrong is null)
            Assert.Equal(expected, File.ReadAllText(target).Trim());
        else
            Assert.Contains(expected, Assert.IsType<FormatException>(wrong).Message, StringComparison.Ordinal);
    }

    [Fact]
    public void ASheetBecomesACharacter()
    {
        File.WriteAllBytes(Path.Combine(folder, "kit.png"), Convert.FromBase64String(Sheet));
        // The four digits at the end of a name number the pictures of one movement. The first two
        // idle pictures are the same square. The LEFT picture was trimmed: its 4 by 4 pixels
        // belong into a frame of 8 by 6, at 2 and 1.
        string list = Write("kit.xml", """
            <TextureAtlas>
              <SubTexture name="Kit idle0000" x="0" y="0" width="4" height="4"/><SubTexture name="Kit idle0001" x="0" y="0" width="4" height="4"/>
              <SubTexture name="Kit idle0002" x="4" y="0" width="4" height="4"/>
              <SubTexture name="Kit LEFT0000" x="8" y="0" width="4" height="4" frameX="-2" frameY="-1" frameWidth="8" frameHeight="6"/>
              <SubTexture name="Kit LEFT MISS0000" x="8" y="0" width="4" height="4"/><SubTexture name="Kit hey0000" x="8" y="0" width="4" height="4"/>
            </TextureAtlas>
            """);

        var movements = AtlasFilms.Make(Path.Combine(folder, "kit.png"), list, folder, new());

        // Known words become the game's names, LEFT being Sing0 and LEFT MISS being MissNote0. An
        // unknown movement keeps its name without the digits.
        Assert.Equal(["Idle", "Sing0", "MissNote0", "Kit hey"], movements);
        var record = CharacterGifData.FromJson(File.ReadAllText(Path.Combine(folder, "kit.json")));
        // The record holds file names relative to the folder that Make wrote to.
        var films = record.animations.ConvertAll(a => new Film(a.name, File.ReadAllBytes(Path.Combine(folder, a.url))));
        // A film is read in the background, and its length, size and problem mean nothing before
        // that is done.
        SpinWait.SpinUntil(() => films.TrueForAll(static f => f.IsRead));
        Assert.All(films, static film => Assert.Null(film.Problem));
        // Each picture lasts a tenth of a second. Idle has three, and the repeated one still
        // counts, which gives 0.3.
        Assert.Equal([0.3, 0.1, 0.1, 0.1], films.Select(static f => Math.Round(f.Seconds, 3)));
        // The film has the size of the untrimmed frame, not the 4 by 4 of the cut square.
        Assert.Equal(new(8, 6), films[1].Size);
    }

    [Fact]
    public void ThePicturesOfASheetAreShownOnce()
    {
        var scene = new TestScene();
        var sprite = scene.Add<Sprite>();
        // The fields are set while the converter is being added, before the scene runs it. The
        // first two entries describe the same square, because a missing x counts as 0.
        var preview = scene.Add<QelSpriteConverter>(c => (c.spriteRenderer, c.texture, c.textAsset) = (sprite, new("kit", Convert.FromBase64String(Sheet)), new("kit", """
            <a><SubTexture width="4" height="4"/><SubTexture width="4" height="4"/><SubTexture x="4" width="4" height="2"/><SubTexture x="8" width="4" height="4"/></a>
            """)));

        scene.Run(0.05f);
        // Four entries give three pictures, since the repeated square is left out.
        Assert.Equal((3, preview.sprites[0]), (preview.sprites.Count, sprite.picture));
        scene.Run(0.1f);
        // After 0.15 seconds the second picture is shown, which can be told by its height of 2.
        Assert.Equal(new(4, 2), sprite.picture!.Size);
        scene.Run(1);
        // The preview stops at its last picture.
        Assert.Equal(preview.sprites[^1], sprite.picture);
    }

    /// <summary>
    /// The sheet is 12 pixels wide, so a square of 4 that starts at 9 would end at 13.
    /// </summary>
    [Theory]
    [InlineData("<TextureAtlas><SubTexture name='far' x='9' width='4' height='4'/></TextureAtlas>", "line 1: far doesn't lie on the picture")]
    [InlineData("<TextureAtlas><SubTexture x='a'/></TextureAtlas>", "x=\"a\" is no number")]
    [InlineData("<TextureAtlas><SubTexture name='up0' width='4' height='4'/></TextureAtlas>", "no movement of")]
    [InlineData("<TextureAtlas/>", "has no SubTexture")]
    [InlineData("<TextureAtlas>", "kit.xml: ")]
    public void ABrokenSheetIsExplained(string list, string expected)
    {
        // The picture is sound, so each message has to come from the list.
        File.WriteAllBytes(Path.Combine(folder, "kit.png"), Convert.FromBase64String(Sheet));

        var wrong = Assert.Throws<FormatException>(() => AtlasFilms.Make(Path.Combine(folder, "kit.png"), Write("kit.xml", list), folder, new()));

        Assert.Contains(expected, wrong.Message, StringComparison.Ordinal);
    }

    /// <summary>Games play what is left of a file; an author has to know that something is missing.</summary>
    [Fact]
    public void AFileWithoutItsEndIsDamaged()
    {
        string song = Cut("Songs/first-lantern.inst.ogg"), picture = Cut("Characters/gif/dot-icons.png");

        Assert.Contains("its end is missing", Assert.Throws<FormatException>(() => BeatTimes.Save(song, folder)).Message, StringComparison.Ordinal);
        // The list is unusable too, but the damaged picture is what gets reported.
        Assert.Contains("damaged", Assert.Throws<FormatException>(() => AtlasFilms.Make(picture, Write("kit.xml", ""), folder, new())).Message, StringComparison.Ordinal);
        // These are the two cut files and the list: a command that fails leaves no half-made
        // result behind.
        Assert.Equal(3, Directory.GetFiles(folder).Length);
    }

    /// <summary>A drum about every half second, at times that lie between the frames of a game.</summary>
    [Theory]
    [InlineData(44100)]
    [InlineData(48000)]
    public void BeatsHaveTheTimeOfTheirSamples(int rate)
    {
        short[] samples = new short[rate * 5];
        // The drums come every 0.5013 seconds. The last starts at 4.0104 and ends well within the
        // 5 seconds of samples.
        double[] beats = [.. Enumerable.Range(1, 8).Select(static i => i * 0.5 + i * 0.0013)];
        // A drum starts at its full 20000, so the beat is exactly its first sample. It fades by
        // exp(-90t) and is almost silent when it ends after a tenth of a second.
        foreach (double beat in beats)
            for (int i = 0; i < rate / 10; i++)
                samples[(int)(beat * rate) + i] = (short)(20000 * Math.Cos(i * 0.1) * Math.Exp(-i * 90.0 / rate));

        var found = BeatTimes.Find(new Clip(samples, 1, rate));

        // Zip stops at the shorter list, so a missing or surplus beat would go unnoticed without
        // this count.
        Assert.Equal(beats.Length, found.Count);
        // One millisecond is far less than a frame, which takes about 17 at 60 frames per second.
        Assert.All(beats.Zip(found), static pair => Assert.InRange(Math.Abs(pair.First - pair.Second), 0, 0.001));
    }

    /// <summary>A second of red, a second of blue, and a light that follows them. Where ffmpeg is missing the command says so.</summary>
    [Fact]
    public void ALightTakesTheColoursOfAVideo()
    {
        // Only the path is needed here. ffmpeg overwrites the empty file.
        string video = Write("video.mp4", "");
        if (!TestVideo.Make(video))
        {
            Assert.Contains("ffmpeg", Assert.Throws<FormatException>(() => VideoColours.Read(video)).Message, StringComparison.Ordinal);
            return;
        }

        var colours = VideoColours.Read(video);
        Assert.Equal([0, 1], colours.ColorTimes.Select(static t => Math.Round(t, 1)));
        Assert.Contains("no video", Assert.Throws<FormatException>(() => VideoColours.Read(Write("broken.mp4", "broken"))).Message, StringComparison.Ordinal);

        // The element doesn't say which sprite it colours, so that attribute is put in before the
        // scene reads it.
        var scene = new TestScene(("Light.xml", $"""<object><Video/><Sprite/>{colours.ToElement().Replace("/>", " targetSpriteRenderer=\"#Light\"/>", StringComparison.Ordinal)}</object>"""));
        var light = scene.Add("Light");
        var (shown, sprite) = (light.Need<Video>(), light.Need<Sprite>());
        shown.source = video;
        shown.Play();
        // Half a second is well inside the red part, away from the change at 1.
        scene.WaitFor(() => shown.Seconds > 0.5);
        Assert.True(sprite.tint.R > 0.9f && sprite.tint.B < 0.1f);
        // The last colour stays when the video has ended.
        scene.WaitFor(() => !shown.IsPlaying);
        Assert.True(sprite.tint.B > 0.9f && sprite.tint.R < 0.1f);
    }

    /// <summary>
    /// Keeps the first half of an asset, so its beginning is still that of a valid file.
    /// </summary>
    private string Cut(string asset)
    {
        string path = Path.Combine(folder, Path.GetFileName(asset));
        byte[] whole = File.ReadAllBytes(Path.Combine(Assets.Folder, asset));
        File.WriteAllBytes(path, whole[..(whole.Length / 2)]);
        return path;
    }

    /// <summary>
    /// A file of the same name is replaced. The path is returned so that the call can stand as an
    /// argument.
    /// </summary>
    private string Write(string name, string text)
    {
        string path = Path.Combine(folder, name);
        File.WriteAllText(path, text);
        return path;
    }
}
