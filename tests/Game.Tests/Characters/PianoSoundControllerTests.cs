/*
 * Tests which part of a sample PianoSoundController plays, at what pitch, how loud and for how
 * long. Notes go in through PlaySound, for lanes and characters, or through Sing, for voices with
 * regions; Hear then renders the shared mixer and turns the output back into places of the clip.
 * No real time passes: the mixer moves on only by what Hear renders, so calls in a row hear
 * consecutive stretches of sound. A place that grows by 2 per frame therefore means an octave up.
 */
using Engine;
using LanternBeat.Gameplay;
using Xunit;

namespace LanternBeat.Characters;

/// <summary>Each frame of the clip has its own number as its value, so the sound tells which place of the clip is heard.</summary>
public sealed class PianoSoundControllerTests
{
    private const int Rate = Mixer.Rate;

    /// <summary>
    /// The 30,000 values stay below 32,767, the largest short; a longer clip would wrap round to
    /// negative places.
    /// </summary>
    private static readonly Sound Counting = new("Counting", new([.. Enumerable.Range(0, 30_000).Select(i => (short)i)], 1, Rate));

    private readonly TestScene scene = new(Assets.Folder);
    private readonly PianoSoundController piano;

    public PianoSoundControllerTests()
    {
        Preferences.Close();
        // Notes on lane 1 take the second instrument, Counting.
        piano = PianoSoundController.Instance;
        (piano.customInstruments, piano.isInRoom) = ([null, Counting], false);
    }

    /// <summary>
    /// The sample's own note is 50 here, and twelve semitones double or halve the speed: 62 plays
    /// at 2 and 38 at 0.5.
    /// </summary>
    [Theory]
    [InlineData(62, 2)]
    [InlineData(50, 1)]
    [InlineData(38, 0.5)]
    public void ALaneSoundsItsNoteOnTheSample(int midi, double pitch)
    {
        // The start lies 1234 frames ahead, inside the stretch that is rendered, so the note must
        // begin on its exact frame and not with the buffer.
        long tick = Sounds.Mixer.Tick + 1234;
        piano.PlaySound(new() { midi = midi, length = 0.1f }, null, lane: 1, tick);

        var heard = Hear(0.5);

        Assert.All(heard[..1234], place => Assert.Equal(0, place));
        for (int i = 0; i < 4800; i++)
            Assert.Equal(i * pitch, heard[1234 + i], 0.6);
        Assert.All(heard[(1234 + (int)(0.31 * Rate))..], place => Assert.Equal(0, place));
    }

    /// <summary>The recorded note is 60. Whatever the distance, a voice stays within an octave of it.</summary>
    [Theory]
    [InlineData(60, 0)]
    [InlineData(72, 12)]
    [InlineData(73, 1)]
    [InlineData(48, -12)]
    [InlineData(40, -8)]
    public void AVoiceStaysNearItsRecordedNote(int midi, int semitones)
    {
        // The region starts at place 10,000. Note 73 is 13 semitones above 60 and comes down an
        // octave to 1; note 40 is 20 below and comes up to -8. Even at 12 semitones, frame 4000 is
        // place 18,000, still before the end at 20,000.
        piano.Sing(new() { midi = midi, length = 0.2f }, Voice(end: 20_000), Rate);

        var heard = Hear(0.1);

        Assert.Equal(10_000 + 4000 * Math.Pow(2, semitones / 12.0), heard[4000], 1);
    }

    [Fact]
    public void TheRegionsOfAVoiceAreCountedInItsOwnRate()
    {
        // The region's numbers count frames at half the clip's rate, so its offset of 10,000 is
        // place 20,000, and 1000 frames later 21,000 is heard.
        piano.Sing(new() { midi = 60, length = 0.2f }, Voice(end: 15_000), Rate / 2);

        Assert.Equal(21_000, Hear(0.1)[1000], 1);
    }

    [Fact]
    public void ALongNoteStaysInTheLoopOfItsVoice()
    {
        piano.Sing(new() { midi = 60, length = 2 }, Voice(end: 20_000, loopStart: 12_000, loopEnd: 14_000), Rate);

        var heard = Hear(2.3);

        // The voice reaches the loop at frame 2000 and repeats its 2000 frames from then on: at
        // frame 4000 it is back at 12,000.
        for (int i = 4000; i < 2 * Rate; i++)
            Assert.Equal(12_000 + (i - 2000) % 2000, heard[i], 0.6);
        Assert.Equal(0, heard[^1]);
    }

    /// <summary>
    /// The loops end before they start, lie before the region's offset of 10,000, or are empty. The
    /// region then plays to its end and falls silent, though the note would last 5 seconds.
    /// </summary>
    [Theory]
    [InlineData(14_000, 12_000)]
    [InlineData(500, 900)]
    [InlineData(0, 0)]
    public void ALoopThatMakesNoSensePlaysOnce(int loopStart, int loopEnd)
    {
        piano.Sing(new() { midi = 60, length = 5 }, Voice(end: 20_000, loopStart, loopEnd), Rate);

        var heard = Hear(0.5);

        Assert.Equal(19_999, heard.Max(), 1);
        Assert.Equal(0, heard[^1]);
    }

    /// <summary>Where notes touch, the first one fades quickly; before a rest it has more time.</summary>
    [Theory]
    [InlineData(0, 0.03)]
    [InlineData(0.1, 0.1)]
    [InlineData(5, 0.2)]
    public void ANoteFadesBeforeTheNextOfItsSinger(float rest, double fade)
    {
        // The fade fits the rest, held between 0.03 and 0.2 seconds, so this note of 0.1 seconds
        // ends after 0.13, 0.2 or 0.3.
        piano.Sing(new() { midi = 60, length = 0.1f, rest = rest }, Voice(end: 30_000), Rate);

        var heard = Hear(0.5);

        Assert.Equal(0.1 + fade, Array.FindLastIndex(heard, place => place > 0) / (double)Rate, 0.001);
    }

    /// <summary>A miss silences notes that sound and those that follow; with the next hit all are heard again.</summary>
    [Fact]
    public void SingersFallSilentInTheMiddleOfANote()
    {
        void Sing() => piano.Sing(new() { midi = 60, length = 0.4f }, Voice(end: 30_000), Rate);
        Sing();
        Assert.NotEqual(0, Hear(0.05)[^1]);

        piano.ChangeSingingVolume(0);
        Sing();
        Assert.Equal(0, Hear(0.05)[^1]);

        piano.ChangeSingingVolume(0.5f);
        // Both notes went on while silent: the first has run for 0.15 seconds and the second for
        // 0.1. Their places add up in the mix, and the volume of 0.5 halves the sum.
        Assert.Equal((10_000 + 0.15 * Rate + 10_000 + 0.1 * Rate) / 2, Hear(0.05)[^1], 5.0);
    }

    /// <summary>If the song plays at another speed, its pitch changes. Sounding notes and later ones must follow.</summary>
    [Fact]
    public void SingersStayInTuneWithAFasterSong()
    {
        piano.Sing(new() { midi = 60, length = 1 }, Voice(end: 30_000), Rate);
        Assert.Equal(10_000 + 0.1 * Rate, Hear(0.1)[^1], 2.0);
        Time.SetScale("speed", 1.5f);
        // A step of no length lets the controller see the new speed without moving the game's
        // time.
        scene.Step(0);

        // The first 0.1 seconds ran at normal speed and the next 0.1 at 1.5, which makes 0.1 +
        // 0.15 = 0.25.
        Assert.Equal(10_000 + 0.25 * Rate, Hear(0.1)[^1], 5.0);

        piano.StopSound();
        Hear(0.1);
        piano.Sing(new() { midi = 60, length = 0.3f, rest = 0 }, Voice(end: 30_000), Rate);
        var heard = Hear(0.5);
        Assert.Equal(10_000 + 0.15 * Rate, heard[Rate / 10], 5.0);
        // At speed 1.5 the note of 0.3 seconds takes 0.2. The shortest fade, 0.03, is not scaled
        // and comes on top.
        Assert.Equal(0.23, Array.FindLastIndex(heard, place => place > 0) / (double)Rate, 0.001);
    }

    [Fact]
    public void AStopSparesTheNotesThatFollow()
    {
        for (int i = 0; i < 5; i++)
            piano.PlaySound(new() { midi = 50, length = 0.1f }, null, lane: 1);
        Hear(0.05);
        piano.StopSound();
        Assert.Equal(0, Hear(0.05)[^1]);

        piano.PlaySound(new() { midi = 38, length = 1 }, null, lane: 1);

        // Half a second at half speed is a quarter of a second into the clip, heard from the new
        // note alone.
        Assert.Equal(0.5 * 0.5 * Rate, Hear(0.5)[^1], 1.0);
    }

    [Fact]
    public void ACharacterWithAVoiceSingsForItself()
    {
        var singer = scene.Add<Character>(c => (c.SoundFontClip, c.SoundFontTextAsset) = (Counting, Region(20_000, 0, 0)));
        singer.InitSoundFont(new LevelData { averagePlayerMidi = 60 }, force: true);

        piano.PlaySound(new() { midi = 60, length = 0.2f }, singer, lane: 1);

        // The character's region starts at 10,000, so 11,000 shows its own voice; the lane's
        // instrument would start at place 0.
        Assert.Equal(11_000, Hear(0.1)[1000], 1);
    }

    private static SoundFontData Voice(int end, int loopStart = 0, int loopEnd = 0) => new(Counting, Region(end, loopStart, loopEnd));

    private static TextAsset Region(int end, int loopStart, int loopEnd) =>
        new("Voice", $$"""[{"key": 60, "offset": 10000, "end": {{end}}, "loop_start": {{loopStart}}, "loop_end": {{loopEnd}}}]""");

    /// <summary>Returns the places of the clip that are heard.</summary>
    private static double[] Hear(double seconds)
    {
        // Two values per frame, left and right; only the left ones are kept below. Multiplying by
        // 32768 undoes the scaling of 16-bit samples to the range from -1 to 1.
        var heard = new float[(int)(seconds * Rate) * 2];
        Sounds.Mixer.Render(heard);
        return [.. heard.Where((_, i) => i % 2 == 0).Select(sample => sample * 32768.0)];
    }
}
