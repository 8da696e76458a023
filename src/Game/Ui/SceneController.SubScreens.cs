using Engine;

namespace LanternBeat.Ui;

/// <summary>Screens inside a scene. The one opened last opens again when the scene starts next.</summary>
public partial class SceneController
{
    /// <summary>Screens that <see cref="OpenSubScreen"/> finds by name.</summary>
    public List<SceneObject> subScenes = [];

    public string currentSubScreen { get; private set; } = "";

    /// <summary>Opens a screen and remembers it. An empty name opens the remembered one.</summary>
    public virtual void OpenSubScreen(string name)
    {
        if (name.Length == 0)
            name = Preferences.GetString(KeyOf(Scenes.ActiveName));
        else
            RememberSubScreen(name);
        currentSubScreen = name;
        subScenes.Find(sub => sub.Name == name)?.SetActive(true);
    }

    /// <summary>Forgets the open screen, so that the scene starts without one next time.</summary>
    public void OnCloseSubScreen() => RememberSubScreen("");

    /// <summary>Lets another scene start without an open screen next time.</summary>
    protected static void ForgetSubScreenOf(string scene) => Preferences.SetString(KeyOf(scene), "");

    protected static void RememberSubScreen(string name) => Preferences.SetString(KeyOf(Scenes.ActiveName), name);

    private static string KeyOf(string scene) => scene + "subScene";
}
