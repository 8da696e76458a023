using Engine;

namespace LanternBeat.Ui;

/// <summary>Screens inside a scene. The one opened last opens again when the scene starts next.</summary>
public partial class SceneController
{
    /// <summary>Screens that <see cref="OpenSubScreen"/> finds by name.</summary>
    public List<SceneObject> subScenes = [];

    public string currentSubScreen { get; private set; } = "";

    private static string SubScreenKey => Scenes.ActiveName + "subScene";

    /// <summary>Opens a screen and remembers it. An empty name opens the remembered one.</summary>
    public virtual void OpenSubScreen(string name)
    {
        if (name.Length == 0)
            name = Preferences.GetString(SubScreenKey);
        else
            RememberSubScreen(name);
        currentSubScreen = name;
        subScenes.Find(sub => sub.Name == name)?.SetActive(true);
    }

    /// <summary>Forgets the open screen, so that the scene starts without one next time.</summary>
    public void OnCloseSubScreen() => RememberSubScreen("");

    protected static void RememberSubScreen(string name) => Preferences.SetString(SubScreenKey, name);
}
