namespace LanternBeat.Modes;

/// <summary>Notices when the sight only sweeps over the lanes, and doesn't go where a target is. Otherwise it would meet all of them.</summary>
internal sealed class Sweep
{
    private const float RestSeconds = 0.25f;    // whoever stays in a lane for so long isn't sweeping
    private const float ChordSeconds = 0.03f;   // between keys that are pressed together

    // A lane that is left before a target was lit costs this much, and a target that was lit makes up for some of it.
    private const int Dragged = 1, Pressed = 2, InChord = 4, Lit = -2;
    private const int Allowed = 3;   // enough to drag the sight from one side to the other, or for a wrong key
    private const int MaxWasted = 8;

    private int lane = -1;
    private float since;   // song time at which the sight came to the lane
    private bool wasPressed;
    private bool hasLit;
    private int wasted;

    public bool IsOn => wasted > Allowed;

    /// <summary>Must be called whenever the burning sight may have come to another lane.</summary>
    /// <param name="isPress">Whether a press sent it there. Otherwise it was dragged.</param>
    public void Visit(int visited, float songTime, bool isPress)
    {
        if (visited == lane)
            return;
        float stay = songTime - since;
        int cost = hasLit ? Lit : !wasPressed ? Dragged : stay < ChordSeconds ? InChord : Pressed;
        wasted = stay > RestSeconds ? 0 : Math.Clamp(wasted + cost, 0, MaxWasted);
        (lane, since, wasPressed, hasLit) = (visited, songTime, isPress, false);
    }

    public void Light() => hasLit = true;
}
