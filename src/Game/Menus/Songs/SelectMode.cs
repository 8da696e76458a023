using Engine;
using LanternBeat.Ads;
using LanternBeat.Core;

namespace LanternBeat.Menus;

/// <summary>Chooses the difficulty of the next play. There is one for all, so every chooser that can be seen follows it.</summary>
public sealed class SelectMode : Component
{
    private const int Difficulties = 4;

    /// <summary>One for each difficulty, of which one is shown.</summary>
    public List<SceneObject> listDifficultMode = [];

    /// <summary>Or one tab for each.</summary>
    public TabGroup? tabs;

    public SceneEvent onValueChanged = new();

    /// <summary>An ad may follow when the player has changed it.</summary>
    public bool canShowAds = true;

    private GameDifficultMode? shown;

    public GameDifficultMode currentDifficultMode => LevelController.ins.gameDifficultMode;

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
