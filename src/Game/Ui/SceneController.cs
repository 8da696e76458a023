using Engine;

namespace LanternBeat.Ui;

/// <summary>The base of every screen that owns a scene: changes scenes, and remembers which part of its own was open.</summary>
public partial class SceneController : Component
{
    /// <summary>Seconds between what a screen does before it leaves and the cover.</summary>
    public float delayTimeBeforeLoading;

    /// <summary>Parts of the scene that open and close, found by their names.</summary>
    public List<SceneObject> subScenes = [];

    /// <summary>On its way to another scene; until it is there no other is loaded.</summary>
    public bool isLoadingScene { get; protected set; }

    /// <summary>A scene that waits until it may begin.</summary>
    public SceneLoad? sceneLoadOperation { get; protected set; }

    public string currentSubScreen { get; private set; } = "";

    /// <summary>Goes to another scene behind the loading cover.</summary>
    public void LoadScene(string name)
    {
        if (isLoadingScene)
            return;
        isLoadingScene = true;
        sceneLoadOperation = Scenes.LoadHeld(name);
        AllowActiveScene();
    }

    /// <summary>Goes to another scene at once, without a cover.</summary>
    public void ChangeScene(string name) => Scenes.Load(name);

    public virtual void ReloadScene() => Scenes.Load(Scenes.ActiveName);

    /// <summary>Opens a part of the scene by its name; without one, that which was open last time.</summary>
    public virtual void OpenSubScreen(string name)
    {
        currentSubScreen = name;
        subScenes.Find(sub => sub.Name == name)?.SetActive(true);
    }

    /// <summary>Next time the scene begins without an open part.</summary>
    public void OnCloseSubScreen() => currentSubScreen = "";

    /// <summary>Lets the scene that was loaded begin.</summary>
    public virtual void AllowActiveScene() => sceneLoadOperation?.Activate();

    protected override void OnStart() => OpenSubScreen("");
}
