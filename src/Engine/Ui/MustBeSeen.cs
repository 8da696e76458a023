namespace Engine;

/// <summary>
/// Keeps the button beside it from being pressed before anybody could see it. Everything that costs something needs this, since a
/// finger may come down just when a list or a popup opens under it.
/// </summary>
public sealed class MustBeSeen : Component
{
    private const float Glance = 0.4f;   // in seconds, less than players need to read a price and reach it
    private const float Blink = 0.08f;   // seconds between two looks, as each searches the whole screen
    private const float Faint = 0.5f;   // rows of a list can be touched before they can be read

    /// <summary>Seconds for which the button could be seen. What covers it later doesn't count, as players know then what is there.</summary>
    private float seen;
    private float sinceLook;

    internal bool IsSeen => !IsRunning || seen >= Glance;

    protected override void OnEnable() => (seen, sinceLook) = (0, 0);

    protected override void OnUpdate()
    {
        if (seen >= Glance || (sinceLook += Time.Real) < Blink)
            return;
        if (IsBright() && Engine.Focus.IsReachable(Object.Need<Button>()))
            seen += sinceLook;
        sinceLook = 0;
    }

    private bool IsBright()
    {
        for (SceneObject? o = Object; o is not null; o = o.Parent)
            if (o.Alpha < Faint)
                return false;
        return true;
    }
}
