using System.Collections;
using Engine;
using LanternBeat.Ads;
using LanternBeat.Core;

namespace LanternBeat.Ui;

/// <summary>Base class for the controller of a scene. It changes to other scenes behind a loading cover.</summary>
public partial class SceneController : Component
{
    /// <summary>Triggered when the screen is left.</summary>
    public List<DoTrigger> listTrigger = [];

    /// <summary>Seconds from these triggers to the loading cover.</summary>
    public float delayTimeBeforeLoading;

    /// <summary>Whether another scene is being loaded. Until it starts, no other one can be loaded.</summary>
    public bool isLoadingScene { get; protected set; }

    /// <summary>The scene that is being loaded, or waits to be activated.</summary>
    public SceneLoad? sceneLoadOperation { get; protected set; }

    /// <summary>Whether the screen hides the loading cover itself, for example because a play still has to load its stage.</summary>
    protected virtual bool KeepsCover => false;

    /// <summary>Goes to another scene behind the loading cover.</summary>
    public void LoadScene(string name) => StartRoutine(LoadSceneRoutine(name));

    /// <summary>Goes to another scene at once, without a cover.</summary>
    public void ChangeScene(string name)
    {
        SetScreenOrientation(name);
        StartRoutine(PreloadScene(name, isHeld: false));
    }

    public virtual void ReloadScene() => StartRoutine(PreloadScene(Scenes.ActiveName, isHeld: false));

    /// <summary>Activates the loaded scene, perhaps after an ad.</summary>
    public virtual void AllowActiveScene() => AdsManager.Instance.OfferMenuAd(OnChangeSceneAdShown, ActivateLoadedScene);

    /// <summary>Fires the triggers of this screen and covers it, before another scene takes its place.</summary>
    internal IEnumerator Cover()
    {
        isLoadingScene = true;
        foreach (var trigger in listTrigger)
            trigger.Trigger();
        if (delayTimeBeforeLoading > 0)
            yield return Wait.RealSeconds(delayTimeBeforeLoading);   // real time, because the screen may be a paused play
        SceneLoading.Instance.StartLoading();
        yield return Wait.RealSeconds(GameConfig.ANIM_TIME);
    }

    protected override void OnStart()
    {
        if (!KeepsCover && SceneLoading.IsShown)
            SceneLoading.Instance.EndLoading();
        OpenSubScreen("");
    }

    /// <summary>Loads a scene and waits until it has started. If it can't be loaded, tells the player and opens the first screen.</summary>
    protected internal IEnumerator PreloadScene(string name, bool isHeld = true)
    {
        SetScreenOrientation(name);
        try
        {
            sceneLoadOperation = isHeld ? Scenes.LoadHeld(name) : Scenes.Load(name);
        }
        catch (AssetException missing)
        {
            Log.Error(missing.Message);
            sceneLoadOperation = null;
        }

        if (sceneLoadOperation is not null)
            yield return sceneLoadOperation;
        if (sceneLoadOperation is null or { Problem: not null })
            OnSceneFailed(name);
    }

    private IEnumerator LoadSceneRoutine(string name)
    {
        if (isLoadingScene)
            yield break;
        isLoadingScene = true;
        StartRoutine(PreloadScene(name));
        if (!isLoadingScene)
            yield break;   // there is no such scene
        AudioManager2.Instance.PlaySFX("confirmMenu");
        yield return Cover();
        AllowActiveScene();
    }

    private void OnChangeSceneAdShown(bool isShown)
    {
        if (!isShown)
            ActivateLoadedScene();
    }

    private void ActivateLoadedScene() => sceneLoadOperation?.Activate();
}
