using Xunit;

namespace Engine.Tests;

public class InputScriptTests
{
    private readonly TestScene scene = new();
    private readonly List<string> seen = [];

    [Fact]
    public void FingersAndKeysMoveAtTheirTime()
    {
        Run(new("0.1 540,960 down # in the middle\n0.2 640,960 move\n\n0.3 640,960 up\n0.2 D tap\n", onSong: false), 0.5);
        Assert.Equal(["0.1 Began 0 0", "0.2 D down", "0.2 Moved 100 0", "0.25 D up", "0.3 Ended 100 0"], seen);
    }

    [Fact]
    public void TheMousePointsWithoutTouching()
    {
        Assert.Null(Input.Pointer);
        scene.Move(TouchPhase.Moved, new(30, 40), Input.Mouse);
        Assert.Equal((new(30, 40), true, 0), (Input.Pointer!.Value, Input.PointerMoved, Input.Touches.Count));
        scene.Move(TouchPhase.Began, new(30, 40), Input.Mouse);
        Assert.Equal((false, 1), (Input.PointerMoved, Input.Touches.Count));
        scene.Move(TouchPhase.Moved, new(50, 40), finger: 1);
        Assert.Equal(new(30, 40), Input.Pointer);
        Input.LosePointer();
        scene.Step();
        Assert.Null(Input.Pointer);
    }

    /// <summary>Even in a late frame, a key counts at the moment of the song at which it went down.</summary>
    [Fact]
    public void OnASongEachHasItsExactMoment()
    {
        var song = new SongTrack(new Clip(new short[Mixer.Rate * 4], 1, Mixer.Rate)) { Speed = 2 };
        song.Play();
        var script = new InputScript("1.234 540,960 tap", onSong: true);
        double moment = 0;
        for (int i = 0; i < 90; i++)
        {
            script.Advance(0);
            scene.Step();
            foreach (var touch in Input.Touches)
                if (touch.Phase == TouchPhase.Began)
                    moment = song.TimeAt(touch.Time);
        }

        Assert.Equal(1.234, moment, 0.001);
    }

    [Theory]
    [InlineData("0.1 D")]
    [InlineData("soon D down")]
    [InlineData("0.1 Ä down")]
    [InlineData("0.1 D move")]
    [InlineData("0.1 5,x down")]
    public void AWrongLineIsNamed(string line) =>
        Assert.Contains("line 2", Assert.Throws<FormatException>(() => new InputScript("1 D down\n" + line, onSong: false)).Message, StringComparison.Ordinal);

    private void Run(InputScript script, double seconds)
    {
        for (int frame = 0; frame < seconds * 100; frame++)
        {
            script.Advance(frame / 100.0);
            scene.Step(0.01f);
            foreach (var touch in Input.Touches)
                if (touch.Phase != TouchPhase.Held)
                    seen.Add(FormattableString.Invariant($"{frame / 100.0} {touch.Phase} {touch.Position.X} {touch.Position.Y}"));
            foreach (var (happened, what) in new[] { (Input.WentDown(Key.D), "down"), (Input.WentUp(Key.D), "up") })
                if (happened)
                    seen.Add(FormattableString.Invariant($"{frame / 100.0} D {what}"));
        }

        seen.Sort(StringComparer.Ordinal);
    }
}
