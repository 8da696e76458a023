using Engine;

namespace LanternBeat.Ui;

/// <summary>Lets one of several effects run from the beginning.</summary>
[ForStages]
public sealed class RadomParticles : Component
{
    public List<SceneObject> gos;

    protected override void OnCreate() => Dice.Pick(gos).SetActive(true);
}
