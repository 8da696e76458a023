using Engine;

namespace LanternBeat.Chart.Rhythm;

/// <summary>Listens to the music that plays now.</summary>
public sealed class AudioProcessor : Component
{
    private const int Sensitivity = 5;

    public SceneEvent onBeat = new();

    /// <summary>How much there is of each pitch, from low to high. The list is good until the next event.</summary>
    public SceneEvent<float[]> onSpectrum = new();

    private readonly float[] sound = new float[Spectrum.Frames];
    private OnsetDetector? detector;
    private Clip? heard;
    private int frame;

    protected override void OnUpdate()
    {
        if (!Sounds.Music.IsPlaying || Sounds.Music.Song?.Clip is not { } clip)
            return;
        int now = (int)(Sounds.Music.Seconds * clip.Rate);
        if (clip != heard || detector is null || Math.Abs(now - frame) > clip.Rate)
            (heard, detector, frame) = (clip, new(clip.Rate, Sensitivity), now);

        for (; frame + OnsetDetector.Hop <= now; frame += OnsetDetector.Hop)
        {
            clip.CopyMono(frame, sound);
            if (detector.Hears(sound))
                onBeat.Invoke();
            onSpectrum.Invoke(detector.Magnitudes);
        }
    }
}
