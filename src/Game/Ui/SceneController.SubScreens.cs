using Engine;

namespace LanternBeat.Ui;

/// <summary>Parts of a scene that open and close. The one opened last is open again when the scene is next seen.</summary>
public partial class SceneController
{
    /// <summary>Found by their names.</summary>
    public List<SceneObject> subScenes = [];

    public string currentSubScreen { get; private set; } = "";

    private static string SubScreenKey => Scenes.ActiveName + "subScene";

    /// <summary>Without a name, opens that which was open last time.</summary>
    public virtual void OpenSubScreen(string name)
    {
        if (name.Length == 0)
            name = Preferences.GetString(SubScreenKey);
        else
            RememberSubScreen(name);
        currentSubScreen = name;
        subScenes.Find(sub => sub.Name == name)?.SetActive(true);
    }

    /// <summary>Next time the scene begins without an open part.</summary>
    public void OnCloseSubScreen() => RememberSubScreen("");

    protected static void RememberSubScreen(string name) => Preferences.SetString(SubScreenKey, name);
}
