using Engine;

namespace Benchmarks;

/// <summary>Plays a track together with its inverted copy. As long as they are in step, they cancel each other out.</summary>
internal static class StemsTogether
{
    private const int Seconds = 60;

    public static string Measure()
    {
        var dice = new Random(1);
        short[] noise = [.. Enumerable.Range(0, Mixer.Rate * Seconds * 2).Select(_ => (short)dice.Next(-9000, 9000))];
        var mixer = new Mixer();
        var song = mixer.Play([new Clip(noise, 1, Mixer.Rate), new Clip([.. noise.Select(s => (short)-s)], 1, Mixer.Rate)]);
        var block = new float[2 * 512];
        int apart = 0;
        for (int i = 0; i < Seconds * Mixer.Rate / 512; i++)
        {
            song.Pitch = 0.5 + dice.NextDouble();   // as slow motion and game speed do
            mixer.Render(block);
            apart += block.Count(sample => sample != 0);
        }

        return $"""
            Two tracks of a song, {Seconds} s with {Seconds * Mixer.Rate / 512} changes of speed
              apart          {apart} samples (budget 0)

            """;
    }
}
