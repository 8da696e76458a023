namespace LanternBeat.Chart;

/// <summary>Base class for rules that apply to certain notes.</summary>
public abstract class NoteMappingEntry
{
    private protected const int OpponentSide = 1;
    private protected const int PlayerSide = 2;

    /// <summary>Lane id, or <see cref="NoteMappingData.ID_FOR_ALL_NOTE"/>.</summary>
    public int id;

    public string tag = "";

    /// <summary>0 for both sides, 1 for the opponent's, 2 for the player's.</summary>
    public int noteType;

    public bool Matches(int noteId, string noteTag, bool isPlayerSide) =>
        (id == NoteMappingData.ID_FOR_ALL_NOTE || id == noteId)
        && tag == noteTag
        && (noteType == 0 || noteType == (isPlayerSide ? PlayerSide : OpponentSide));
}
