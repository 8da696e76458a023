using Engine;

namespace LanternBeat.Ui;

/// <summary>Starts one of several effects at random.</summary>
[ForStages]
public sealed class RadomParticles : Component
{
    public List<SceneObject> gos;

    protected override void OnCreate() => Dice.Pick(gos).SetActive(true);
}
