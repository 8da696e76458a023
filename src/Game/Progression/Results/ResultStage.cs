using Engine;
using LanternBeat.Characters;
using LanternBeat.Gameplay;

namespace LanternBeat.Progression;

/// <summary>Whoever sang, on a podium: cheered after a victory, in good company after a defeat.</summary>
public sealed class ResultStage : Component
{
    /// <summary>Light and ribbon. Those of one outcome are seen.</summary>
    public List<SceneObject> groupWin = [], groupLose = [];

    /// <summary>Where they stand.</summary>
    public SceneObject own, companion, other;

    /// <summary>On the ribbons.</summary>
    public List<Text> gameResultText = [];

    public void Show(bool isWon, string words, InUseCharacterResource? singer, InUseCharacterResource? rival)
    {
        groupWin.ForEach(o => o.SetActive(isWon));
        groupLose.ForEach(o => o.SetActive(!isWon));
        gameResultText.ForEach(text => text.Set(words));
        StartRoutine(StageFigures.Invite(this, own, singer ?? SelectedCharacterResource.Instance.Player, isWon ? "win" : "lose"));
        var friend = SelectedCharacterResource.Instance.Companion;
        StartRoutine(StageFigures.Invite(this, companion, friend, "idle"));
        if (rival is not null && rival.Resource != friend.Resource)   // some sing against their own company
            StartRoutine(StageFigures.Invite(this, other, rival, "idle"));
    }
}
