/*
 * Plays short charts and measures for how long the singing is silenced after a missed note.
 * TestPlay runs the song and the key presses, while Silence, a component in the same scene, looks
 * at the volume of the singing in each update. It keeps the first and the last heard time without
 * singing, and both stay 0 if the singing was never off.
 */
using Engine;
using LanternBeat.Core;
using Xunit;

namespace LanternBeat.Gameplay;

public class SingingTests
{
    /// <summary>The player misses a note at 2 s. The next note is hit, and its singing is never silenced.</summary>
    [Theory]
    [InlineData(GameMode.FreePlay, 0, true, 2.3f, 2.15f, 2.3f)]
    [InlineData(GameMode.FreePlay, 0, true, 2.1f, 0, 0)]
    [InlineData(GameMode.FreePlay, 9, true, 2.3f, 2.15f, 2.3f)]
    [InlineData(GameMode.FreePlay, 0, false, 2.3f, 2.15f, 2.3f)]
    [InlineData(GameMode.TwoDornel, 0, false, 2, 0, 0)]
    [InlineData(GameMode.TwoDornel, 0, false, 2.4f, 2.2f, 2.4f)]
    public void OnlyWhatWasMissedIsSilent(GameMode mode, float held, bool isOwn, float next, float from, float to)
    {
        var play = new TestPlay(mode: mode, chart: chart =>
        {
            chart.boxes.Clear();
            chart.boxes.Add(new() { note_id = 0, start_time = 2, length = held, mustHitSection = true });
            chart.boxes.Add(new() { note_id = 1, start_time = next, mustHitSection = isOwn });
        });
        var silence = play.Scene.Add<Silence>(s => s.music = play.Music);

        // In FreePlay the other side's note needs no key, so it is tapped only if it is the
        // player's own or if two play.
        if (isOwn || mode == GameMode.TwoDornel)
            play.Tap(isOwn ? Key.F : Key.K, next);
        play.Until(() => play.Music.HeardTime > 3, 9);

        Assert.Equal(from, silence.From, 0.03f);
        Assert.Equal(to, silence.To, 0.03f);
    }

    [Fact]
    public void AMissDuringAHoldIsSilentOnceTheHoldIsSung()
    {
        // The note at 2.8 s is missed while the first is still held. Silence therefore waits for
        // the end of the hold, 2 + 1 = 3 s, and lasts until the next hit at 4 s.
        var play = new TestPlay(chart: TestPlay.Notes((0, 2, 1), (1, 2.8f, 0), (2, 4, 0)));
        var silence = play.Scene.Add<Silence>(s => s.music = play.Music);

        play.Press(Key.D, isDown: true, 2);
        play.Press(Key.D, isDown: false, 3.1);
        play.Tap(Key.J, 4);

        Assert.Equal(3, silence.From, 0.03f);
        Assert.Equal(4, silence.To, 0.03f);
    }

    private sealed class Silence : Component
    {
        public MusicController music;

        public float From { get; private set; }

        public float To { get; private set; }

        protected override void OnUpdate()
        {
            // From is set once, as 0 means not yet heard, while To moves on with each silent
            // update. Two separate silences would thus read as one long one.
            if (music.musicPlayer.Singing == 0)
                (From, To) = (From == 0 ? music.HeardTime : From, music.HeardTime);
        }
    }
}
