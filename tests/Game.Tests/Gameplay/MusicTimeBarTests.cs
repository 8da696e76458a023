/*
 * Checks the two bars that show the place in a song: the testers' slider, which also moves the
 * song, and the marker in the game. Both follow the time of the play, so one test narrows the song
 * to a known range and the other pauses it.
 */
using Engine;
using LanternBeat.Core;
using LanternBeat.Tools;
using Xunit;

namespace LanternBeat.Gameplay;

public class MusicTimeBarTests
{
    [Fact]
    public void TestersDragTheSongToAnyPlace()
    {
        var play = new TestPlay(bot: true);
        play.Until(() => play.Controller.isPlaying(), 20);
        // In a range of 40 seconds, a slider value of 0.25 means second 10 and leaves 0:30.
        play.Music.ApplyCustomTimeRange(new() { startTime = 0, endTime = 40 });
        var parent = new SceneObject("bar", play.Controller.Object);
        var (slider, left) = (parent.Add<Slider>(), parent.Add<Text>());
        var bar = parent.Add<DebugMusicTimebar>(b => (b.slider, b.txtTimeLeft) = (slider, left));
        play.Until(() => play.Music.GetCurrentTimePlay() > 1, 20);

        // Letting go without having dragged must leave the song where it is.
        bar.OnPointerUp();
        Assert.InRange(play.Music.GetCurrentTimePlay(), 1, 2);

        slider.Value = 0.25f;
        bar.OnPointerUp();
        Assert.InRange(play.Music.GetCurrentTimePlay(), 9.9f, 10.1f);
        Assert.Equal("0:30", left.Written);
    }

    [Fact]
    public void TheMarkerStaysOnItsPlaceOfTheBarWhenTheWindowIsTurnedInAPause()
    {
        var play = new TestPlay(mode: GameMode.PlinkrowFreePlay);
        var bar = play.Controller.timeBar!;
        // The marker's distance as a share of the bar's width, which can be compared across window
        // sizes.
        float Share() => (bar.marker!.Position.X - bar.Object.Position.X) / bar.Object.Size.X;
        play.Controller.PauseGame();
        play.Scene.Step();
        float before = Share();

        play.Scene.Resize(1920, 1080);
        play.Scene.Run(0.1f);

        Assert.Equal(before, Share(), 0.001f);
    }
}
