using Engine;
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Fires once at the start of a play, on some levels of graphics quality.</summary>
[ForStages]
public sealed class QualityTrigger : LogicTrigger
{
    public List<QualityLevel> qualityLevels = [];

    protected override void OnStart()
    {
        if (qualityLevels.Contains((QualityLevel)Settings.Quality))
            Trigger();
    }
}
