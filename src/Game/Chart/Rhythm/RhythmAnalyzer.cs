using Engine;

namespace LanternBeat.Chart.Rhythm;

/// <summary>Onsets of a song, which are the moments when notes or drums begin.</summary>
public sealed class RhythmData
{
    /// <summary>Times of the onsets in seconds. The list grows while the song is analysed.</summary>
    public List<float> onsets { get; } = [];

    /// <summary>Strength and pitch of each onset.</summary>
    public List<(float Strength, float Pitch)> sounds { get; } = [];

    /// <summary>RMS level of the whole song, from 0 to 1. Known when the analysis has finished.</summary>
    public float Loudness { get; internal set; }
}

/// <summary>Finds the onsets of a whole song in the background.</summary>
public sealed class RhythmAnalyzer : Component
{
    /// <summary>Sensitivity that suits most music.</summary>
    public const int DefaultSensitivity = 5;

    private Task? listening;

    /// <summary>Whether the last analysis has finished, so that its result can be read.</summary>
    public bool isDone => listening is { IsCompleted: true };

    /// <param name="sensitivity">From 1 to 10. Higher values also detect softer onsets.</param>
    public RhythmData Analyze(Clip clip, int sensitivity)
    {
        var data = new RhythmData();
        listening = Task.Run(() => Listen(clip, sensitivity, data));
        return data;
    }

    /// <summary>Analyses a song at once and on the calling thread.</summary>
    public static void Listen(Clip clip, int sensitivity, RhythmData data)
    {
        var detector = new OnsetDetector(clip.Rate, sensitivity);
        float[] sound = new float[OnsetDetector.Frames];
        double power = 0;
        for (int frame = -OnsetDetector.Hop; frame < clip.Frames; frame += OnsetDetector.Hop)
        {
            clip.CopyMono(frame, sound);
            foreach (float sample in sound.AsSpan(OnsetDetector.Hop))   // the other half was counted before
                power += sample * sample;
            if (!detector.Detect(sound))
                continue;
            data.onsets.Add(Attack.Find(clip, (float)(frame + OnsetDetector.Hop) / clip.Rate));
            data.sounds.Add((detector.Flux, detector.Pitch));
        }

        data.Loudness = (float)Math.Sqrt(power / Math.Max(1, clip.Frames));
    }
}
