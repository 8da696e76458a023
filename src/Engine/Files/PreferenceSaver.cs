namespace Engine;

/// <summary>Saves changed preferences while the program runs and when it pauses. At its end, <see cref="Preferences.Close"/> saves them.</summary>
public sealed class PreferenceSaver : Component
{
    protected override void OnUpdate() => Preferences.Advance(Time.Real);

    protected override void OnPause(bool paused)
    {
        if (paused)
            Preferences.Save();
    }
}
