using Engine;
using LanternBeat.Core;

namespace LanternBeat.Progression;

/// <summary>The medal for the accuracy of a play, which is stamped onto the result card.</summary>
public sealed class Medal : Component
{
    private const float StampSeconds = 0.22f;
    private const float Height = 2.4f;

    /// <summary>One of these is shown, depending on the accuracy.</summary>
    public SceneObject groupPerfect, groupExcellent, groupGreat, groupGood, groupPoor;

    /// <summary>Flashes when the medal lands.</summary>
    public SceneObject light;

    /// <param name="accuracy">In percent.</param>
    public static int GradeOf(float accuracy) => accuracy switch
    {
        >= 99 => 5,
        >= 90 => 4,
        >= 70 => 3,
        >= 50 => 2,
        _ => 1,
    };

    public void Show(float accuracy, bool isStamped)
    {
        SceneObject[] groups = [groupPoor, groupGood, groupGreat, groupExcellent, groupPerfect];
        for (int i = 0; i < groups.Length; i++)
            groups[i].SetActive(i + 1 == GradeOf(accuracy));
        SetActive(true);
        if (!isStamped)
            return;
        Object.LocalScale = new(Height, Height, 1);
        Object.ScaleTo(1, StampSeconds, Ease.InQuad, Land);
    }

    private void Land()
    {
        AudioManager2.Instance.PlaySFX("star-tap");
        light.Alpha = 1;
        light.FadeTo(0.35f, 0.6f);
        Object.ShakePlace(7, 0.2f);
    }
}
