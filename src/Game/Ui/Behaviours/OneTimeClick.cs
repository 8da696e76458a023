using Engine;

namespace LanternBeat.Ui;

/// <summary>Hides its object for good after the first click.</summary>
[ForStages]
public sealed class OneTimeClick : Component
{
    /// <summary>Name under which the click is stored. If empty, the name of the object is used.</summary>
    public string key = "";

    // A downloaded stage must not change what the game itself has stored.
    private string StoredKey => "OneTimeClick-" + (key.Length > 0 ? key : Object.Name);

    public void Click()
    {
        Preferences.SetInt(StoredKey, 0);
        SetActive(false);
    }

    public void ResetClick() => Preferences.Delete(StoredKey);

    protected override void OnStart() => SetActive(Preferences.GetInt(StoredKey, 1) > 0);
}
