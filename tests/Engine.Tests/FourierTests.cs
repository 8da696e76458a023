using Xunit;

namespace Engine.Tests;

public class FourierTests
{
    [Fact]
    public void FindsThePitchOfATone()
    {
        const int frames = 1024;
        var fourier = new Fourier(frames);

        fourier.Analyse([.. Enumerable.Range(0, frames).Select(static i => MathF.Sin(2 * MathF.PI * 37 * i / frames))]);

        Assert.Equal(37, Array.IndexOf(fourier.Magnitudes, fourier.Magnitudes.Max()));
        Assert.True(fourier.Magnitudes[60] < 0.01f);
    }
}
