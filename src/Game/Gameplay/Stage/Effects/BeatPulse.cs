using Engine;
using LanternBeat.Tools;

namespace LanternBeat.Gameplay;

/// <summary>Answers every beat: grows or lights up for a moment, most on the first of a bar.</summary>
[ForStages]
public sealed class BeatPulse : Component, IBeatTickable
{
    private const int BeatsInBar = 4;
    private const float Weaker = 0.6f;   // what the other beats have of the first
    private const float Steady = 0.5f;   // the light of players who don't want it to flash

    /// <summary>The size on the first beat of a bar.</summary>
    public float size = 1;

    /// <summary>How much of its light is left between beats.</summary>
    public float light = 1;

    private int beat;
    private float strength;

    public void Tick(int bpm)
    {
        strength = beat++ % BeatsInBar == 0 ? 1 : Weaker;
        this.Tween(60f / bpm, Ease.OutQuad, static (p, t) => p.Show(p.strength * (1 - t)), id: this);
    }

    protected override void OnCreate() => Show(0);

    protected override void OnStart() => GameController.THIS?.musicController.Add(Object);

    private void Show(float amount)
    {
        float scale = float.Lerp(1, size, amount);
        Object.LocalScale = new(scale, scale, 1);
        Object.Alpha = float.Lerp(light, 1, SettingController.isFlashLightEnable ? amount : Steady);
    }
}
