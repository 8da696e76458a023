using Engine;
using LanternBeat.Chart;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>What is seen where a note was hit.</summary>
[ForStages]
public sealed class TouchEffect : PoolItemComponent
{
    private const int Lanes = 4;

    public Particles? particle;

    /// <summary>Of the particles, by lane.</summary>
    public List<Colour> colorLane = [];

    // By lane. Eight are two for each, of which chance takes one.
    public List<DoTrigger> listTrigger = [], listTriggerLongStart = [], listTriggerLongEnd = [], listTriggerStop = [];

    /// <summary>Seconds until it is used again.</summary>
    public float time = 1;

    /// <summary>Effects with the same id share a pool.</summary>
    public string id = "default";

    /// <summary>Where it was played last.</summary>
    public int Lane { get; private set; }

    public void Play(int lane)
    {
        Lane = lane % Lanes;
        SetColorId(lane % Lanes);
        particle?.Play();
        Fire(listTrigger, lane);
    }

    public void PlayLongStart(int lane) => Fire(listTriggerLongStart, lane);

    public void PlayLongEnd(int lane) => Fire(listTriggerLongEnd, lane);

    public void Stop(int lane)
    {
        if (lane < listTriggerStop.Count)
            listTriggerStop[lane].Trigger();
    }

    public void SetColorId(int lane)
    {
        if (particle is not null && lane < colorLane.Count)
            particle.startColour = colorLane[lane];
    }

    public void SetEffectDirection(bool flipped)
    {
        if (particle is not null)
            particle.Object.LocalScale = new(1, flipped ? -1 : 1, 1);
    }

    private static void Fire(List<DoTrigger> triggers, int lane)
    {
        int chosen = lane % Lanes + (triggers.Count == 2 * Lanes ? Lanes * Dice.Next(2) : 0);
        if (chosen < triggers.Count)
            triggers[chosen].Trigger();
    }
}
