using LanternBeat.Core;

namespace LanternBeat.Gameplay;

// Points and health for a note.
public sealed partial class BoxBase
{
    /// <summary>Returns how many notes a hold counts as; 1 for a tap.</summary>
    public int TotalTouchedNotes() => IsLongNote ? (int)MathF.Ceiling(heldLength / GameConfig.DEFAULT_BOX_SIZE) : 1;

    public int calculateScore()
    {
        int bonus = controller.GetScoreTouchedBonus(grade) + (int)PlaySetup.Current.Difficulty;
        return IsLongNote ? TotalTouchedNotes() + bonus : (int)(GameSessionFlags.GetSpeedRate() * (bonus + 1));
    }

    /// <summary>Returns the health that a hold is worth.</summary>
    /// <param name="size">Its length in units.</param>
    public static int calculateLength(float size) =>
        Math.Clamp((int)MathF.Ceiling(size / GameConfig.DEFAULT_BOX_SIZE * 0.5f), 1, GameConfig.MAX_HEALTH_LONG_NOTE_CHANGE);
}
