/*
 * Tests how SoundFontData reads a voice's regions from JSON, picks one for a note and shifts
 * melodies towards the voice's range. Most tests pass a short text through Read, which pairs it
 * with one clip shared by them all. The last test checks the voices that come with the characters
 * instead, since their regions must fit the real length of their clips.
 */
using Engine;
using LanternBeat.Gameplay;
using Xunit;

namespace LanternBeat.Characters;

public class SoundFontDataTests
{
    private static readonly Sound Clip = Load<Sound>("Characters/voices/fox");

    /// <summary>
    /// Without a key, pitch_keycenter names the note. Entries with neither drop out, and text that
    /// is no list gives an empty voice and no exception.
    /// </summary>
    [Theory]
    [InlineData("""[{"pitch_keycenter": 60}, {"key": 50}, {}, {"key": 70}]""", 50, 70)]   // those with a key hide the others
    [InlineData("""[{"pitch_keycenter": 72}, {"pitch_keycenter": 60}, {}]""", 72, 60)]
    [InlineData("[{}]")]
    [InlineData("[]")]
    [InlineData("[null]")]
    [InlineData("""{"key": 60}""")]   // no list
    public void KeepsRegionsThatNameANote(string text, params int[] expected) =>
        Assert.Equal(expected, Read(text).Items.Select(i => i.GetPitchKey));

    /// <summary>
    /// An exact key goes before a range: note 60 also lies within 40 to 60 of region 50, yet finds
    /// region 60. Note 99 is above them all and gets the highest, though it stands first in the
    /// list.
    /// </summary>
    [Theory]
    [InlineData(60, 60)]   // exactly
    [InlineData(52, 50)]   // within its range
    [InlineData(61, 70)]   // the next above
    [InlineData(99, 70)]   // the last
    public void FindsTheRegionOfANote(int note, int expected) =>
        Assert.Equal(expected, Read("""[{"key": 70}, {"key": 60}, {"key": 50, "lokey": 40, "hikey": 60}]""").FindItem(note)!.key);

    [Fact]
    public void AnEmptyVoiceHasNoRegion() => Assert.Null(Read("[]").FindItem(60));

    /// <summary>
    /// The distance is cut to whole octaves towards zero: 63 - 40 = 23 gives 12, not 24, and -23
    /// gives -12.
    /// </summary>
    [Theory]
    [InlineData(63, 40, 12)]
    [InlineData(40, 63, -12)]
    [InlineData(63, 60, 0)]
    public void BringsMelodiesIntoItsRangeByWholeOctaves(int own, int melody, int expected)
    {
        var voice = Read($$"""[{"key": {{own}}}]""");
        voice.ComputeOffsetKey(melody);
        Assert.Equal(expected, voice.offsetKey);
    }

    /// <summary>
    /// An opponent measures from its own average, 72 - 48 = 24. With no opponent notes that average
    /// means nothing, so the player's counts: 72 - 60 = 12.
    /// </summary>
    [Theory]
    [InlineData(false, 3, 12)]
    [InlineData(true, 3, 24)]
    [InlineData(true, 0, 12)]
    public void OpponentsGoByTheirOwnNotes(bool isOpponent, int opponentNotes, int expected)
    {
        var voice = Read("""[{"key": 72}]""");
        voice.ComputeOffsetKey(new LevelData { averagePlayerMidi = 60, averageOpMidi = 48, opMidiCount = opponentNotes }, isOpponent);

        Assert.Equal(expected, voice.offsetKey);
    }

    [Fact]
    public void EveryCharacterHasAVoiceOfItsOwn()
    {
        _ = new TestScene(Assets.Folder);
        var characters = Resources.LoadAll<SceneObject>("Characters/stage").ConvertAll(o => o.Need<Character>());
        Assert.Equal(characters.Count, characters.Select(c => c.SoundFontClip!.Path).Distinct().Count());
        foreach (var character in characters)
        {
            // The number of frames comes from the decoded clip, so loading has to finish first.
            Assert.True(SpinWait.SpinUntil(() => character.SoundFontClip!.IsReady, TimeSpan.FromSeconds(20)));
            int frames = character.SoundFontClip!.Clip!.Frames;
            var regions = new SoundFontData(character.SoundFontClip, character.SoundFontTextAsset).Items;
            // This order keeps the loop inside the region and the region inside the clip, which
            // long notes need to be held.
            Assert.All(regions, r => Assert.True(r.offset < r.loop_start && r.loop_start < r.loop_end && r.loop_end <= r.end && r.end <= frames));
        }
    }

    private static SoundFontData Read(string text) => new(Clip, new TextAsset("voice", text));

    private static T Load<T>(string path) where T : class
    {
        _ = new TestScene(Assets.Folder);
        return Resources.Load<T>(path)!;
    }
}
