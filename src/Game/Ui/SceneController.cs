using System.Collections;
using Engine;
using LanternBeat.Ads;
using LanternBeat.Chart;
using LanternBeat.Core;
using LanternBeat.Menus;

namespace LanternBeat.Ui;

/// <summary>The base of every screen that owns a scene: changes scenes behind the loading cover.</summary>
public partial class SceneController : Component
{
    /// <summary>What a screen does before it leaves.</summary>
    public List<DoTrigger> listTrigger = [];

    /// <summary>Seconds between that and the cover.</summary>
    public float delayTimeBeforeLoading;

    /// <summary>On its way to another scene; until it is there no other is loaded.</summary>
    public bool isLoadingScene { get; protected set; }

    /// <summary>A scene that waits until it may begin.</summary>
    public SceneLoad? sceneLoadOperation { get; protected set; }

    /// <summary>The cover stays until the screen itself takes it away, as while a play gets its stage.</summary>
    protected virtual bool KeepsCover => false;

    /// <summary>One play follows another here; else it is a menu that leads to them.</summary>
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

    /// <summary>Lets the scene that was loaded begin, perhaps after an ad.</summary>
    public virtual void AllowActiveScene() => OfferMenuAd(OnChangeSceneAdShown, ActivateLoadedScene);

    /// <summary>Menus show ads rarely, and none before the player has come back to the game.</summary>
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

    /// <summary>Loads a scene and waits until it runs. One that can't is reported, and the way leads home.</summary>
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
        yield return Wait.RealSeconds(delayTimeBeforeLoading);   // many leave a paused play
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
