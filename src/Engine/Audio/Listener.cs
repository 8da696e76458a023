namespace Engine;

/// <summary>Listens to all that is played, and tells of beats and pitches: for things that dance to any music.</summary>
public sealed class Listener : Component
{
    private const float ShortestGap = 0.22f;   // seconds from beat to beat
    private const float Quiet = 0.02f;
    private const int DeepBands = 3;            // where drums are

    /// <summary>From deep to high.</summary>
    public int bands = 16;

    /// <summary>A beat is so many times as loud as the drums have been lately.</summary>
    public float threshold = 1.5f;

    public SceneEvent onBeat = new();

    /// <summary>In every frame: how loud each band is, from 0 to 1. The list is used again.</summary>
    public SceneEvent<float[]> onSpectrum = new();

    private readonly Spectrum spectrum = new();
    private readonly float[] deep = new float[16];
    private float[] values = [];
    private float average;
    private float before;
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
        spectrum.Measure(deep);
        float now = 0;
        for (int i = 0; i < DeepBands; i++)
            now += deep[i];
        sinceBeat += Time.Real;
        bool isBeat = now > Quiet && now > average * threshold && now > before && sinceBeat > ShortestGap;
        average = float.Lerp(average, now, 1 - MathF.Exp(-3 * Time.Real));
        before = now;
        if (!isBeat)
            return;
        sinceBeat = 0;
        onBeat.Invoke();
    }
}
