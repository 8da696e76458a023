namespace LanternBeat.Characters;

/// <summary>Region of a voice's clip that contains one sung note. The members are named as in SFZ files.</summary>
public sealed class SFZItem
{
    /// <summary>Note for which the region is used; -1 if the file gives none.</summary>
    public int key = -1;

    public int lokey, hikey;

    /// <summary>Note at which the region sounds as recorded.</summary>
    public int pitch_keycenter;

    /// <summary>Start and end of the region in samples.</summary>
    public int offset, end;

    /// <summary>Start and end of the loop in samples. Without an end, the loop goes to the end of the region.</summary>
    public int loop_start, loop_end;

    public int GetPitchKey => key == -1 ? pitch_keycenter : key;
}
