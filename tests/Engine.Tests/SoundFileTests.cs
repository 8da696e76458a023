using System.Buffers.Binary;
using Xunit;

namespace Engine.Tests;

public class SoundFileTests
{
    /// <summary>Charts are timed by the file's samples, so none may be lost or added at the start.</summary>
    [Theory]
    [InlineData("click.ogg")]
    [InlineData("click.mp3")]
    public void ASoundStaysOnItsFrame(string file)
    {
        var clip = Decode(Read(file))!;
        var samples = Enumerable.Range(0, clip.Frames).Select(i => clip.Sample(0, i, 0)).ToArray();

        Assert.Equal(9600, clip.Frames);
        Assert.InRange(Array.IndexOf(samples, samples.Max()), 4799, 4801);
    }

    [Theory]
    [InlineData(0, 62)]        // another block of titles
    [InlineData(1000, 1200)]   // a piece of a frame
    [InlineData(-1, 5000)]     // zeros
    public void WhatLiesBeforeTheFirstFrameIsSkipped(int from, int to)
    {
        byte[] file = Read("click.mp3"), extra = from < 0 ? new byte[to] : file[from..to];
        var clip = Decode([.. file[..62], .. extra, .. file[62..]])!;

        Assert.Equal(9600, clip.Frames);
        Assert.InRange(Enumerable.Range(0, clip.Frames).MaxBy(i => clip.Sample(0, i, 0)), 4799, 4801);
    }

    /// <summary>Noise after 93 ms, with three parts of different loudness in its first moment.</summary>
    [Fact]
    public void ItIsSilentBeforeAHit()
    {
        var clip = Decode(Read("hit.mp3"))!;

        Assert.InRange(Enumerable.Range(0, clip.Frames).First(i => Math.Abs(clip.Sample(0, i, 0)) > 0.05f), 4090, 4110);
    }

    /// <summary>A song of minutes is played while its end is still being decoded.</summary>
    [Fact]
    public void ALongSoundCanBeHeardBeforeAllOfItIsThere()
    {
        (Clip Clip, int Frames, int Decoded) begun = default;
        var clip = OggDecoder.Decode(Read("click.ogg"), c => begun = (c, c.Frames, c.Decoded))!;

        Assert.Equal((clip, 9600, 0), begun);
        Assert.Equal(9600, clip.Decoded);
    }

    [Theory]
    [InlineData("click.ogg", 0)]
    [InlineData("click.ogg", 50)]
    [InlineData("click.ogg", 3000)]
    [InlineData("click.mp3", 12)]
    [InlineData("click.mp3", 300)]
    public void AFileWithoutSoundGivesNothing(string file, int bytes) => Assert.Null(Decode(Read(file)[..bytes]));

    /// <summary>A tone on the left, and from the middle another one on the right: its beginning is written in short blocks.</summary>
    [Fact]
    public void BothSidesSoundAsTheyWereRecorded()
    {
        var clip = Decode(Read("tones.ogg"))!;

        Assert.Equal((2, 44100, 11025), (clip.Channels, clip.Rate, clip.Frames));
        for (int i = 0; i < clip.Frames; i++)
        {
            double seconds = (double)i / clip.Rate;
            Assert.Equal(0.5 * Math.Sin(2 * Math.PI * 440 * seconds), clip.Sample(0, i, 0), 0.02);
            Assert.Equal(seconds < 0.1 ? 0 : 0.25 * Math.Sin(2 * Math.PI * 1000 * seconds), clip.Sample(1, i, 0), 0.02);
        }
    }

    /// <summary>Of its three channels, left, middle and right, only the last one has a tone.</summary>
    [Fact]
    public void SurroundSoundStaysOnItsSide()
    {
        var clip = Decode(Read("surround.ogg"))!;

        Assert.Equal(2, clip.Channels);
        Assert.InRange(Enumerable.Range(0, clip.Frames).Max(i => Math.Abs(clip.Sample(0, i, 0))), 0, 0.01);
        Assert.InRange(Enumerable.Range(0, clip.Frames).Max(i => clip.Sample(1, i, 0)), 0.25, 0.35);
    }

    /// <summary>They may be a damaged page, or titles that another program has written.</summary>
    [Fact]
    public void UnknownBytesBetweenPagesAreSkipped()
    {
        byte[] file = Read("click.ogg"), unknown = [1, 2, 3];
        int page = file.AsSpan().LastIndexOf("OggS"u8);
        var clip = Decode([.. unknown, .. file[..page], .. unknown, .. file[page..]])!;

        Assert.Equal(9600, clip.Frames);
        Assert.InRange(Enumerable.Range(0, clip.Frames).MaxBy(i => clip.Sample(0, i, 0)), 4799, 4801);
    }

    /// <summary>A song is decoded while its beginning is played, which a garbage collection would disturb.</summary>
    [Fact]
    public void DecodingMakesNoGarbage()
    {
        var stream = new VorbisDecoder(Read("tones.ogg"));
        short[] samples = new short[2 * 4096];
        for (int i = 0; i < 3; i++)
            stream.Read(samples);

        Assert.Equal(0, Garbage.Of(() => stream.Read(samples)));
        Assert.True(stream.Read(samples) > 0);
    }

    /// <summary>The head of a file contains sizes, for which a reader would allocate as much memory at once.</summary>
    [Theory]
    [InlineData(3, 7, "FFFFFF7F", true)]        // the length of the maker's name, which nobody reads
    [InlineData(5, 11, "FFFFFFFFFF", false)]   // dimensions and number of entries of a codebook
    public void AForgedHeadTakesNoMemory(byte packet, int offset, string bytes, bool isHeard)
    {
        byte[] file = Read("click.ogg");
        int page = file.AsSpan(4).IndexOf("OggS"u8) + 4, head = file.AsSpan().IndexOf([packet, .. "vorbis"u8]);
        Convert.FromHexString(bytes).CopyTo(file, head + offset);
        int length = 27 + file[page + 26] + file.AsSpan(page + 27, file[page + 26]).ToArray().Sum(b => b);
        BinaryPrimitives.WriteUInt32LittleEndian(file.AsSpan(page + 22), OggPackets.Crc(file.AsSpan(page, length)));

        long before = GC.GetAllocatedBytesForCurrentThread();
        Assert.Equal(isHeard, Decode(file) is not null);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1 << 20);
    }

    private static byte[] Read(string file) => File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, file));

    private static Clip? Decode(byte[] file) => OggDecoder.Decode(file) ?? Mp3Decoder.Decode(file);
}
