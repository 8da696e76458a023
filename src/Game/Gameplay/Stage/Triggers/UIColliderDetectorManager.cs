/*
 * Tests the registered detectors against each other on every fixed step and leaves the overlap
 * check to Meet. Detectors join when enabled and leave when disabled.
 */
using LanternBeat.Core;

namespace LanternBeat.Gameplay;

/// <summary>Checks all detectors for overlaps.</summary>
public sealed class UIColliderDetectorManager : Singleton<UIColliderDetectorManager>
{
    private readonly List<OverlapDetector> detectors = [];

    public void RegistorDetector(OverlapDetector detector)
    {
        if (!detectors.Contains(detector))
            detectors.Add(detector);
    }

    public void UnRegistorDetector(OverlapDetector detector) => detectors.Remove(detector);

    protected override void OnFixedStep()
    {
        // Meet can fire triggers that disable detectors and shorten the list, so the inner loop
        // checks i again too.
        for (int i = 0; i < detectors.Count; i++)
            for (int j = 0; i < detectors.Count && j < detectors.Count; j++)
                if (i != j && Reacts(detectors[i], detectors[j]))
                    detectors[i].Meet(detectors[j]);
    }

    private static bool Reacts(OverlapDetector one, OverlapDetector other) =>
        one.triggers.Count > 0 && one.GetType() == other.GetType() && one.otherIDs.Contains(other.myID);
}
