using Engine;
using LanternBeat.Core;

namespace Plinkrow;

/// <summary>Lets the lanterns of a bank grow and glow with the music. Each of them follows one band.</summary>
public sealed class SpectrumEffects : Component
{
    private const float Step = 12;   // units from lantern to lantern

    // How fast a lantern follows its band, and how fast the loudest moment of a band is forgotten, per second.
    private const float FollowSpeed = 13;
    private const float ForgetSpeed = 0.1f;

    private const float Silence = 0.004f;   // bands that are always quieter than this hardly move their lanterns
    private const float Faintest = 0.25f;   // alpha of the glow in silence
    private const float Steady = 0.5f;      // constant light for players who have switched off flashing

    // How much a lantern grows while its band is loudest, as a share of its size.
    public float height = 0.4f;
    public float width = 0.25f;

    public Listener listener;

    private readonly List<(SceneObject Lantern, SceneObject Glow)> lanterns = [];
    private float[] bands = [];
    private float[] loudest = [];   // of each band lately, since high tones are never as loud as deep ones
    private float[] strengths = [];

    public override int UpdateOrder => 12;   // after Endless, which gives the lanterns their new places

    protected override void OnStart()
    {
        foreach (var post in Object.Children)
            lanterns.Add((post.Child("Lantern")!, post.Child("Lantern/Glow")!));
        (loudest, strengths) = (new float[listener.bands], new float[listener.bands]);
        listener.onSpectrum.Add(values => bands = values);
        listener.onBeat.Add(static () => DebugLogger.Log("Beat!!!"));   // only testers' logs get it
    }

    protected override void OnAfterUpdate()
    {
        for (int i = 0; i < bands.Length; i++)
        {
            loudest[i] = Math.Max(Math.Max(bands[i], Silence), loudest[i] * MathF.Exp(-ForgetSpeed * Time.Real));
            strengths[i] += (bands[i] / loudest[i] - strengths[i]) * (1 - MathF.Exp(-FollowSpeed * Time.Real));
        }

        // The row moves on by whole steps, but every lantern on the bank keeps its band.
        int first = (int)MathF.Round(Object.LocalPosition.Z / Step) % strengths.Length + strengths.Length;
        for (int i = 0; i < lanterns.Count; i++)
        {
            float strength = strengths[(first + i) % strengths.Length];
            lanterns[i].Lantern.LocalScale = new(1 + width * strength, 1 + height * strength, 1);
            lanterns[i].Glow.Alpha = float.Lerp(Faintest, 1, Settings.isFlashLightEnable ? strength : Steady);
        }
    }
}
