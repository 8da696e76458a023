using System.Numerics;
using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Makes its object grow and shrink back on every beat.</summary>
[ForStages]
public sealed class ImageScaleTick : Component, IBeatTickable
{
    public Vector2 scale = new(1.1f);

    /// <summary>Seconds for growing, and the same for shrinking.</summary>
    public float time = 0.5f;

    private Vector3 restScale;

    public void Tick(int bpm)
    {
        Object.LocalScale = restScale;
        Object.ScaleTo(new Vector3(scale, restScale.Z), time, then: () => Object.ScaleTo(restScale, time));
    }

    protected override void OnCreate() => restScale = Object.LocalScale;

    protected override void OnStart() => GameController.THIS?.musicController.Add(Object);
}
