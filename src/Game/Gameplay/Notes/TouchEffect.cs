using Engine;
using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>The effect that is shown where a note was hit.</summary>
[ForStages]
public sealed class TouchEffect : PoolItemComponent
{
    private const int Lanes = 4;

    public Particles? particle;

    /// <summary>Colour of the particles for each lane.</summary>
    public List<Colour> colorLane = [];

    // Triggers for each lane. Lists of eight have two for each lane, and one of them is chosen at random.
    public List<DoTrigger> listTrigger = [], listTriggerLongStart = [], listTriggerLongEnd = [], listTriggerStop = [];

    /// <summary>Seconds until it returns to its pool.</summary>
    public float time = 1;

    /// <summary>Effects with the same id share a pool.</summary>
    public string id = "default";

    /// <summary>Lane in which it was played last.</summary>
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
