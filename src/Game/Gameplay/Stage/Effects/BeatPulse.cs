using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Grows or lights up for a moment on every beat, most on the first of a bar.</summary>
[ForStages]
public sealed class BeatPulse : Component, IBeatTickable
{
    private const int BeatsInBar = 4;
    private const float Weaker = 0.6f;   // strength of the other beats, compared with the first
    private const float Steady = 0.5f;   // constant light for players who have switched off flashing

    /// <summary>Scale on the first beat of a bar.</summary>
    public float size = 1;

    /// <summary>Alpha between beats.</summary>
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
        Object.Alpha = float.Lerp(light, 1, Settings.isFlashLightEnable ? amount : Steady);
    }
}
