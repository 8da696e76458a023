namespace Engine;

/// <summary>Detects beats and measures the spectrum of everything that is played, for visuals that follow any music.</summary>
public sealed class Listener : Component
{
    private const float ShortestGap = 0.22f;   // seconds from beat to beat
    private const float Quiet = 0.02f;
    private const int BassBands = 3;            // the lowest bands, where drums are

    /// <summary>Number of frequency bands.</summary>
    public int bands = 16;

    /// <summary>How many times as loud as their moving average the drums must be to count as a beat.</summary>
    public float threshold = 1.5f;

    public SceneEvent onBeat = new();

    /// <summary>Invoked in every frame with the level of each band, from 0 to 1 and from low to high. The array is reused.</summary>
    public SceneEvent<float[]> onSpectrum = new();

    private readonly Spectrum spectrum = new();
    private readonly float[] bass = new float[16];
    private float[] values = [];
    private float average;
    private float previous;
    private float sinceBeat;

    protected override void OnUpdate()
    {
        if (values.Length != bands)
            values = new float[bands];
        spectrum.Listen(Sounds.Mixer);
        spectrum.Measure(values);
        onSpectrum.Invoke(values);
        FindBeat();
    }

    private void FindBeat()
    {
        spectrum.Measure(bass);
        float now = 0;
        for (int i = 0; i < BassBands; i++)
            now += bass[i];
        sinceBeat += Time.Real;
        bool isBeat = now > Quiet && now > average * threshold && now > previous && sinceBeat > ShortestGap;
        average = float.Lerp(average, now, 1 - MathF.Exp(-3 * Time.Real));
        previous = now;
        if (!isBeat)
            return;
        sinceBeat = 0;
        onBeat.Invoke();
    }
}
