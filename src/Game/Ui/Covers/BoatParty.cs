using Engine;

namespace LanternBeat.Ui;

/// <summary>Puts random characters into the boat each time it is shown, and makes them dance.</summary>
public sealed class BoatParty : Component
{
    private const float BeatSeconds = 0.65f;

    public List<RigData> characters;

    /// <summary>One for each character in the boat.</summary>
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
