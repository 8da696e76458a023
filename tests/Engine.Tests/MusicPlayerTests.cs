/*
 * Plays made-up clips through a MusicPlayer or a VoicePool and compares the rendered samples with
 * the levels worked out by hand. xUnit builds the class anew for each test, so mixer and player
 * start fresh, while the device clock is shared. Most checks go through Levels, which moves the
 * player on, renders a block and tells the clock, so time here is counted in rendered samples and
 * not in real seconds.
 */
using Xunit;

namespace Engine.Tests;

/// <summary>Checks the mixed sound. With constant tones, every fade can be seen.</summary>
public class MusicPlayerTests
{
    private static readonly DeviceClock Clock = new();

    private readonly Mixer mixer = new();
    private readonly MusicPlayer music;

    public MusicPlayerTests() => music = new(mixer);

    [Fact]
    public void ASongFadesOutBeforeTheNextFadesIn()
    {
        music.Volume = 0.5f;
        music.Play(Tone(0.8f));
        Assert.Equal(0.4f, Levels(0.5)[^1], 0.001f);

        music.Play(Tone(0.4f), 0.3);
        var levels = Levels(0.7);

        // The fade of 0.3 s is spent twice, first down and then up. At volume 0.5 the old tone
        // falls from 0.4 through 0.2 to 0 at 0.3 s, and the new one climbs through 0.1 to 0.4 *
        // 0.5 = 0.2.
        Assert.Equal([0.4f, 0.2f, 0, 0.1f, 0.2f], new[] { 0.001, 0.15, 0.3, 0.45, 0.65 }.Select(at => levels[(int)(at * Mixer.Rate)]), Near);
        // The second song starts only once the first is silent, so about 0.4 of the 0.7 s belong
        // to it.
        Assert.Equal(0.35, music.Seconds, 0.1);
    }

    [Fact]
    public void EveryCallReplacesTheOneBefore()
    {
        music.Play(Tone(0.8f));
        Levels(0.1);

        music.Play(Tone(0.5f), 0.3);
        Levels(0.1);
        // Comes while the 0.5 tone still waits for the first to fade out, so that tone must not
        // start any more.
        music.Stop();

        Assert.All(Levels(1)[(int)(0.3 * Mixer.Rate)..], level => Assert.Equal(0, level));
        Assert.False(music.IsPlaying);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void APartOfASongIsCutOnItsFrames(bool loops)
    {
        // Each sample holds its own index, so a heard level times 32768 tells which frame of the
        // clip is playing.
        var rising = new Sound("Rising", new Clip([.. Enumerable.Range(0, 30_000).Select(i => (short)i)], 1, Mixer.Rate));
        music.Loops = loops;

        // At 48,000 frames a second, this part covers frames 12,000 to 24,000. Heard frame 13,000
        // is then 12,000 + 1,000 when looping, and silence otherwise.
        music.Play(rising, part: (0.25, 0.5));
        var levels = Levels(0.6);

        for (int i = 1000; i < levels.Length; i++)   // after the short rise that keeps it from clicking
            Assert.Equal(i < 12_000 || loops ? 12_000 + i % 12_000 : 0, levels[i] * 32768, 0.01);
        Assert.Equal(loops, music.IsPlaying);
    }

    [Fact]
    public void APauseKeepsThePlace()
    {
        var rising = new Sound("Rising", new Clip([.. Enumerable.Range(0, 30_000).Select(i => (short)i)], 1, Mixer.Rate));
        music.Play(rising);
        float before = Levels(0.1)[^1];

        music.Pause();
        // A second of pause is longer than the whole clip of 30,000 frames, so a player that ran
        // on unheard would have lost its place.
        Assert.Equal(0, Levels(1)[^1]);
        music.Resume();

        // Levels renders at least one block of 800 frames, so the ramp may have risen by about
        // that much since the pause.
        Assert.InRange(Levels(0.01)[^1] * 32768, before * 32768, before * 32768 + 1000);
    }

    [Fact]
    public void ShortSoundsShareVoicesWithoutGarbage()
    {
        // 1638 / 32768 is a level of 0.05, and 4800 frames last 0.1 s.
        var tone = new Clip([.. Enumerable.Repeat((short)1638, 4800)], 1, Mixer.Rate);
        var pool = new VoicePool(mixer, 6);
        for (int i = 0; i < 9; i++)
            pool.Play(tone);

        // Nine plays meet six voices, so no more than six sound, and their levels add up to 0.3.
        Assert.Equal(6, pool.Playing);
        Assert.Equal(6 * 0.05f, Levels(0.05)[^1], 0.001f);
        Assert.Equal(0, Levels(0.1)[^1]);
        Assert.Equal(0, Garbage.Of(() => pool.Play(tone, 0.5f, 1.5).Release(0.01, mixer.Tick + 100)));
    }

    /// <summary>Many coins or icons may land in the same frame.</summary>
    [Fact]
    public void TheSameSoundDoesntPileUp()
    {
        Clip coin = Tone(0.2f).Clip!, star = Tone(0.3f).Clip!;
        var pool = new VoicePool(mixer, 6) { Apart = 0.05 };
        for (int i = 0; i < 3; i++)
            pool.Play(coin);
        pool.Play(star);
        // Three coins at the same moment count as one: 0.2 + 0.3 for the star.
        Assert.Equal(0.5f, Levels(0.06)[^1], 0.001f);

        // More than the 0.05 s of Apart has gone by, so this star is added to the first: 0.5 +
        // 0.3.
        pool.Play(star);
        Assert.Equal(0.8f, Levels(0.02)[^1], 0.01f);
    }

    [Fact]
    public void MusicFadesIntoAPauseAndOutOfIt()
    {
        music.Play(Tone(0.4f));
        Levels(0.05);
        music.Pause(0.2);
        float[] down = Levels(0.3);
        music.Resume(0.2);
        float[] up = Levels(0.3);

        Assert.Equal([0.2f, 0, 0.2f, 0.4f], [down[(int)(0.1 * Mixer.Rate)], down[^1], up[(int)(0.1 * Mixer.Rate)], up[^1]], Near);
    }

    [Fact]
    public void TheSongOfASceneIsRepeated()
    {
        var scene = new TestScene();
        scene.Add<Music>(static m => m.song = Tone(0.4f));
        // The song lasts one second, so it can still be playing after 2.5 s only if it is
        // repeated.
        scene.Run(2.5f);

        Assert.True(Sounds.Music.IsPlaying);
    }

    private static bool Near(float expected, float actual) => Math.Abs(expected - actual) < 0.005f;

    /// <summary>
    /// One second of a constant sample. The level must stay below 1, as 32768 doesn't fit into a
    /// short.
    /// </summary>
    private static Sound Tone(float level) => new("Tone", new Clip([.. Enumerable.Repeat((short)(level * 32768), Mixer.Rate)], 1, Mixer.Rate));

    /// <summary>Returns what the left channel plays next, in steps of 1/60 s.</summary>
    private float[] Levels(double seconds)
    {
        var heard = new List<float>();
        while (heard.Count < seconds * Mixer.Rate)
        {
            // The player gets the time at which the coming block starts, so a fade or start due in
            // it is set before the block is rendered. The clock hears of the block afterwards.
            music.Advance(Clock, 0, mixer.Tick / (double)Mixer.Rate);
            // 800 frames of two interleaved channels. Only whole blocks are rendered, so the
            // result can be longer than was asked for.
            var frame = new float[1600];
            mixer.Render(frame);
            Clock.OnRequest(mixer.Tick / (double)Mixer.Rate, mixer.Tick);
            heard.AddRange(frame.Where((_, i) => i % 2 == 0));
        }

        return [.. heard];
    }
}
