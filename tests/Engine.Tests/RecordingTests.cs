/*
 * Records half a second of a constant tone from the shared mixer and takes the finished WAV file
 * apart: a header of 44 bytes, then float samples.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;
using Xunit;

namespace Engine.Tests;

public class RecordingTests
{
    [Fact]
    public void WhatIsHeardIsWrittenUntilTheRecordingEnds()
    {
        string file = Path.GetTempFileName();
        var scene = new TestScene();
        Sounds.Mixer.Play(new Clip([.. Enumerable.Repeat((short)8192, Mixer.Rate)], 1, Mixer.Rate));

        using (Sounds.Record(file))
            scene.Run(0.5f);
        // Heard after the recording has ended, so it must not make the file longer.
        scene.Run(0.1f);

        byte[] wav = File.ReadAllBytes(file);
        File.Delete(file);
        var samples = MemoryMarshal.Cast<byte, float>(wav.AsSpan(44));
        // The last four bytes of the header give the length of the samples in bytes.
        Assert.Equal(wav.Length - 44, BinaryPrimitives.ReadInt32LittleEndian(wav.AsSpan(40)));
        // Half a second in two channels is as many floats as one second has frames.
        Assert.InRange(samples.Length, Mixer.Rate - 10, Mixer.Rate + 10);
        // 8192 / 32768, so the tone sounds up to the very end.
        Assert.Equal(0.25f, samples[^1]);
    }
}
