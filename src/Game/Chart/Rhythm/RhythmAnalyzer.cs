using Engine;

namespace LanternBeat.Chart.Rhythm;

/// <summary>What was found in a song.</summary>
public sealed class RhythmData
{
    /// <summary>Seconds at which notes or drums begin. Grows while the song is analysed.</summary>
    public List<float> onsets { get; } = [];

    /// <summary>How much begins with each of them, and how high that sounds.</summary>
    public List<(float Strength, float Height)> sounds { get; } = [];
}

/// <summary>Listens to a whole song in the background.</summary>
public sealed class RhythmAnalyzer : Component
{
    /// <summary>The sensitivity that suits most music.</summary>
    public const int Usual = 5;

    private Task? listening;

    /// <summary>The last result may be read.</summary>
    public bool isDone => listening is { IsCompleted: true };

    /// <param name="clip">The song.</param>
    /// <param name="sensitivity">1 to 10; higher ones hear softer beginnings.</param>
    public RhythmData Analyze(Clip clip, int sensitivity)
    {
        var data = new RhythmData();
        listening = Task.Run(() => Listen(clip, sensitivity, data));
        return data;
    }

    /// <summary>The same at once.</summary>
    public static void Listen(Clip clip, int sensitivity, RhythmData data)
    {
        var detector = new OnsetDetector(clip.Rate, sensitivity);
        float[] sound = new float[OnsetDetector.Frames];
        for (int frame = -OnsetDetector.Hop; frame < clip.Frames; frame += OnsetDetector.Hop)
        {
            clip.CopyMono(frame, sound);
            if (!detector.Hears(sound))
                continue;
            data.onsets.Add(Attack.Find(clip, (float)(frame + OnsetDetector.Hop) / clip.Rate));
            data.sounds.Add((detector.Growth, detector.Height));
        }
    }
}
