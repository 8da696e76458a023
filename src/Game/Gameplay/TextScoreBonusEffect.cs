using LanternBeat.Ui;

namespace LanternBeat.Gameplay;

/// <summary>The word, combo and timing that pop up at a hit.</summary>
public sealed class TextScoreBonusEffect : PoolItemComponent
{
    public string id = "default-id";

    /// <param name="grade">Chooses the word.</param>
    /// <param name="combo">0 shows none.</param>
    /// <param name="milliseconds">How late the hit was; null shows nothing.</param>
    /// <param name="order">Newer ones lie above.</param>
    public void PlayEffectByState(TouchGrade grade, int combo, float? milliseconds, int order) => pool?.Release(Object, active: false);

    /// <summary>Stands still, for screens where it is chosen.</summary>
    public void Preview() { }
}
