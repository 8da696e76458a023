namespace Engine;

/// <summary>
/// Keeps the button beside it from being pressed before anybody could see it. Everything that costs something needs this, since a
/// finger may come down just when a list or a popup opens under it.
/// </summary>
public sealed class MustBeSeen : Component
{
    private const float RequiredSeconds = 0.4f;   // less than players need to read a price and reach it
    private const float CheckInterval = 0.08f;   // in seconds, as each check searches the whole screen
    private const float MinAlpha = 0.5f;   // rows of a list can be touched before they can be read

    /// <summary>Seconds for which the button could be seen. What covers it later doesn't count, as players know then what is there.</summary>
    private float seen;
    private float sinceCheck;

    internal bool IsSeen => !IsRunning || seen >= RequiredSeconds;

    protected override void OnEnable() => (seen, sinceCheck) = (0, 0);

    protected override void OnUpdate()
    {
        if (seen >= RequiredSeconds || (sinceCheck += Time.Real) < CheckInterval)
            return;
        if (IsOpaqueEnough() && Engine.Focus.IsReachable(Object.Need<Button>()))
            seen += sinceCheck;
        sinceCheck = 0;
    }

    private bool IsOpaqueEnough()
    {
        for (SceneObject? o = Object; o is not null; o = o.Parent)
            if (o.Alpha < MinAlpha)
                return false;
        return true;
    }
}
