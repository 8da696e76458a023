using System.Collections;
using Engine;

namespace LanternBeat.Ui;

/// <summary>Shows one of several objects at random and hides the others.</summary>
[ForStages]
public sealed class RandomEnable : Component
{
    public List<SceneObject> objects;

    /// <summary>Delay in seconds for each object, used by <see cref="RandomEnableObjectDelay"/>.</summary>
    public List<float> timeDelays = [];

    public void RandomEnableObject() => Choose().SetActive(true);

    public void RandomEnableObjectDelay()
    {
        var chosen = Choose();
        StartRoutine(ShowLater(chosen, timeDelays[objects.IndexOf(chosen)]));
    }

    private SceneObject Choose()
    {
        var chosen = Dice.Pick(objects);
        foreach (var other in objects)
            if (other != chosen)
                other.SetActive(false);
        return chosen;
    }

    private static IEnumerator ShowLater(SceneObject chosen, float seconds)
    {
        yield return Wait.Seconds(seconds);
        chosen.SetActive(true);
    }
}
