using Engine;

namespace LanternBeat.Ui;

/// <summary>Lets others come along in the boat each time it is seen, all of them dancing.</summary>
public sealed class BoatParty : Component
{
    private const float BeatSeconds = 0.65f;

    public List<RigData> characters;

    /// <summary>Where they sit.</summary>
    public List<Animator> seats;

    private readonly List<RigData> guests = [];
    private float sinceBeat;
    private bool isLeft;

    protected override void OnEnable()
    {
        guests.Clear();
        guests.AddRange(Dice.Draw(characters, seats.Count));
        for (int i = 0; i < seats.Count; i++)
            seats[i].Object.Need<Rig>().data = guests[i];
    }

    protected override void OnUpdate()
    {
        sinceBeat += Time.Real;
        if (sinceBeat < BeatSeconds)
            return;
        sinceBeat -= BeatSeconds;
        isLeft = !isLeft;
        foreach (var seat in seats)
            seat.SetTrigger(isLeft ? "danceLeft" : "danceRight");
    }
}
