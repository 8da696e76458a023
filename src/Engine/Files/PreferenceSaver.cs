namespace Engine;

/// <summary>Saves changed preferences while the program runs and when it is paused. Its end closes them.</summary>
public sealed class PreferenceSaver : Component
{
    protected override void OnUpdate() => Preferences.Advance(Time.Real);

    protected override void OnPause(bool paused)
    {
        if (paused)
            Preferences.Save();
    }
}
