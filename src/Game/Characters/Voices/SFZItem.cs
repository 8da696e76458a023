namespace LanternBeat.Characters;

/// <summary>One region of a voice: a sung note inside the voice's clip. Members are named as in sampler files.</summary>
public sealed class SFZItem
{
    /// <summary>The note that it is for; -1 if none is given.</summary>
    public int key = -1;

    public int lokey, hikey;

    /// <summary>The note at which it sounds as recorded.</summary>
    public int pitch_keycenter;

    /// <summary>Samples, as are the places of the loop.</summary>
    public int offset, end;

    /// <summary>Without an end the loop goes to the end of the region.</summary>
    public int loop_start, loop_end;

    public int GetPitchKey => key == -1 ? pitch_keycenter : key;
}
