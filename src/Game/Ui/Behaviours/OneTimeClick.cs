using Engine;

namespace LanternBeat.Ui;

/// <summary>Is gone for good after its first click.</summary>
public sealed class OneTimeClick : Component
{
    /// <summary>Under which the click is remembered; else the name of the object.</summary>
    public string key = "";

    private string Key => key.Length > 0 ? key : Object.Name;

    public void Click()
    {
        Preferences.SetInt(Key, 0);
        SetActive(false);
    }

    public void ResetClick() => Preferences.Delete(Key);

    protected override void OnStart() => SetActive(Preferences.GetInt(Key, 1) > 0);
}
