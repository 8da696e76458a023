using System.Collections;
using Engine;
using LanternBeat.Ads;
using LanternBeat.Chart;
using LanternBeat.Core;
using LanternBeat.Menus;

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

    /// <summary>Whether this screen leads from one play to the next. If not, it is a menu, where ads are rarer.</summary>
    protected virtual bool IsAfterPlay => false;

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
    public virtual void AllowActiveScene() => OfferMenuAd(OnChangeSceneAdShown, ActivateLoadedScene);

    /// <summary>Shows an ad between two menus if it is time for one. Players see none until they have started the game a few times.</summary>
    private static void OfferMenuAd(Action<bool> onDecided, Action onOver)
    {
        if (PlayerProgressStore.GetNumberTimePlayGame() < GameConfig.TIME_PLAY_GAME_SHOW_CHANGE_SCREEN_ADS)
            onDecided(false);
        else
            AdsManager.Instance.ShowAdsAndLoading(isMain: false, onDecided, onOver);
    }

    protected override void OnCreate()
    {
        LevelController.ins?.OnSceneStarted(Scenes.ActiveName);
    }

    protected override void OnStart()
    {
        if (!KeepsCover && SceneLoading.IsShown)
            SceneLoading.Instance.EndLoading();
        OpenSubScreen("");
    }

    /// <summary>Loads a scene and waits until it has started. If it can't be loaded, tells the player and opens the first screen.</summary>
    protected IEnumerator PreloadScene(string name, bool isHeld = true)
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
        FireTriggers();
        yield return Wait.RealSeconds(delayTimeBeforeLoading);   // real time, because the screen may be a paused play
        SceneLoading.Instance.StartLoading();
        yield return Wait.RealSeconds(GameConfig.ANIM_TIME);
        AllowActiveScene();
    }

    private void FireTriggers()
    {
        foreach (var trigger in listTrigger)
            trigger.Trigger();
    }

    private void OnChangeSceneAdShown(bool isShown)
    {
        if (!isShown)
            ActivateLoadedScene();
    }

    private void ActivateLoadedScene() => sceneLoadOperation?.Activate();

    private void OnSceneFailed(string name)
    {
        isLoadingScene = false;
        if (SceneLoading.IsShown)
            SceneLoading.Instance.EndLoading();
        var popup = CommonPopup.ins;
        popup.Show(
            TextTranslator.Translate("Error"), TextTranslator.Translate("This screen could not be opened."),
            TextTranslator.Translate("OK"), popup.Hide, closeWhenTouchOut: true);
        if (name != SCENE_HOME && Scenes.ActiveName != SCENE_HOME)
            ChangeScene(SCENE_HOME);
    }
}
