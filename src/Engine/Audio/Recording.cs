namespace Engine;

/// <summary>Writes everything that is heard into a WAV file, to measure it without a sound device.</summary>
public sealed class Recording : IDisposable
{
    private const int HeaderBytes = 44;
    private const int FrameBytes = 2 * sizeof(float);

    private readonly BinaryWriter file;

    internal Recording(string path)
    {
        file = new(File.Create(path));
        WriteHeader();
    }

    /// <summary>Adds interleaved stereo samples. They are stored as floats, since integers would clip and hide by how much a sound is too loud.</summary>
    internal void Add(ReadOnlySpan<float> samples)
    {
        foreach (float sample in samples)
            file.Write(sample);
    }

    public void Dispose()
    {
        Sounds.EndRecording(this);
        file.Seek(0, SeekOrigin.Begin);
        WriteHeader();   // now the length is known
        file.Dispose();
    }

    private void WriteHeader()
    {
        const short floatFormat = 3;
        int bytes = (int)Math.Clamp(file.BaseStream.Length - HeaderBytes, 0, int.MaxValue - HeaderBytes);
        file.Write("RIFF"u8);
        file.Write(HeaderBytes - 8 + bytes);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write(floatFormat);
        file.Write((short)2);
        file.Write(Mixer.Rate);
        file.Write(Mixer.Rate * FrameBytes);
        file.Write((short)FrameBytes);
        file.Write((short)(8 * sizeof(float)));
        file.Write("data"u8);
        file.Write(bytes);
    }
}
