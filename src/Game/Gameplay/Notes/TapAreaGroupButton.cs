/*
 * Hides both button groups when created and makes itself the current instance, replacing an
 * earlier one, so that callers can reach it through ins and show either side on its own.
 */
using Engine;

namespace LanternBeat.Gameplay;

/// <summary>Buttons to the left and to the right of the drums.</summary>
[ForStages]
public sealed class TapAreaGroupButton : Component
{
    private static TapAreaGroupButton? current;

    public SceneObject groupButtonLeft;
    public SceneObject groupButtonRight;

    public static TapAreaGroupButton? ins => current.Alive();

    public void SetGroupLeftActive(bool on) => groupButtonLeft.SetActive(on);

    public void SetGroupRightActive(bool on) => groupButtonRight.SetActive(on);

    protected override void OnCreate()
    {
        current = this;
        SetGroupLeftActive(false);
        SetGroupRightActive(false);
    }
}
