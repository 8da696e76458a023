/*
 * Checks the clock of a song track against the scene's time and the mixer's ticks: count-in,
 * pause, speed, seeking and the end. Most checks run the scene for a known time and compare how
 * far the track has come.
 */
using Xunit;

namespace Engine.Tests;

public class SongTrackTests
{
    private readonly TestScene scene = new();
    private readonly Clip tone = new([.. Enumerable.Repeat((short)8000, 10 * Mixer.Rate)], 1, Mixer.Rate);

    [Fact]
    public void CountsInPausesAndSeeksOnOneClock()
    {
        var track = new SongTrack(tone, tone);
        scene.Run(0.5f);
        Assert.Equal(0, track.Time);

        track.Seek(3, countIn: 1);
        // A count-in puts the clock before the target: 3 - 1 = 2.
        Assert.Equal(2, track.Time, 4);
        track.Play();
        scene.Run(0.5f);
        Assert.Equal(2.5, track.Time, 3);

        track.Pause();
        scene.Run(0.5f);
        double stopped = track.Time;
        Assert.InRange(stopped, 2.5, 2.51);
        track.Play();
        track.Speed = 0.5;
        scene.Run(1);
        Assert.InRange(track.Time, stopped + 0.49, stopped + 0.501);

        track.Seek(9.9);
        scene.Run(1);
        // At half speed 9.9 would become 10.4, but the clock stops at the clip's length of 10 s.
        Assert.Equal(10, track.Time, 3);

        // It can be played again after its end.
        track.Seek(2);
        scene.Run(1);
        Assert.Equal(2.5, track.Time, 3);
    }

    [Fact]
    public void IsSilentUntilItsPlaceHasCome()
    {
        var track = new SongTrack(tone);
        track.Seek(0, countIn: 0.1);
        track.Play();
        // Room for 0.2 s with two samples per frame, hence the halved index below. If all were
        // silent, -1 / 2 would give 0 and fail the range.
        var heard = new float[Mixer.Rate / 5 * 2];

        Sounds.Mixer.Render(heard);

        int first = Array.FindIndex(heard, static sample => sample != 0) / 2;
        Assert.InRange(first, Mixer.Rate / 10, Mixer.Rate / 10 + 2);
    }

    /// <summary>The pause sheet stops the time, and with it the speed, before the device asks for sound again.</summary>
    [Fact]
    public void KnowsWhenANoteIsDueAfterAPause()
    {
        var track = new SongTrack(tone);
        track.Play();
        scene.Run(1);
        track.Pause();
        track.Speed = 0;
        scene.Run(0.5f);

        track.Speed = 1;
        track.Play();

        Assert.Equal(0.5, (track.TickAt(track.Time + 0.5) - Sounds.Mixer.Tick) / (double)Mixer.Rate, 3);
    }

    [Fact]
    public void KnowsWhenATouchHappened()
    {
        var track = new SongTrack(tone);
        track.Play();
        scene.Run(1);

        Assert.Equal(track.Time - 0.01, track.TimeAt(Time.SinceStart - 0.01), 4);
        track.Speed = 2;
        // At double speed 0.01 s of real time is 0.02 s of song; while paused it is none.
        Assert.Equal(track.Time - 0.02, track.TimeAt(Time.SinceStart - 0.01), 4);
        track.Pause();
        Assert.Equal(track.Time, track.TimeAt(Time.SinceStart - 0.01));
    }
}
