using Engine;
using LanternBeat.Ads;
using LanternBeat.Core;
using LanternBeat.Gameplay;

namespace LanternBeat.Menus;

/// <summary>Chooses the difficulty of the next play. All visible selectors show the same one.</summary>
public sealed class SelectMode : Component
{
    private const int Difficulties = 4;

    /// <summary>One object for each difficulty. Only that of the current one is shown.</summary>
    public List<SceneObject> listDifficultMode = [];

    /// <summary>Used instead of the objects: one tab for each difficulty.</summary>
    public TabGroup? tabs;

    public SceneEvent onValueChanged = new();

    /// <summary>Whether an ad may follow when the player changes the difficulty.</summary>
    public bool canShowAds = true;

    private GameDifficultMode? shown;

    public GameDifficultMode currentDifficultMode => PlaySetup.Current.Difficulty;

    public void NextMode() => ChooseMode(((int)currentDifficultMode + 1) % Difficulties);

    public void PreviousMode() => ChooseMode(((int)currentDifficultMode + Difficulties - 1) % Difficulties);

    public void ChooseMode(int difficulty)
    {
        if (difficulty == (int)currentDifficultMode)
            return;
        LevelController.ins.gameDifficultMode = (GameDifficultMode)difficulty;
        UpdateTextDifficultMode();
        if (canShowAds)
            AdsManager.Instance.ShowAdsAndLoading(isMain: false);
    }

    public void UpdateTextDifficultMode()
    {
        if (shown == currentDifficultMode)
            return;
        shown = currentDifficultMode;
        for (int i = 0; i < listDifficultMode.Count; i++)
            listDifficultMode[i].SetActive(i == (int)shown);
        tabs?.Choose((int)shown);
        onValueChanged.Invoke();
    }

    protected override void OnStart() => UpdateTextDifficultMode();

    protected override void OnUpdate() => UpdateTextDifficultMode();
}
