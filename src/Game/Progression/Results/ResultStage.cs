using Engine;
using LanternBeat.Characters;
using LanternBeat.Gameplay;

namespace LanternBeat.Progression;

/// <summary>The singers of the play on a podium. Light, ribbon and movements show whether the song was won.</summary>
public sealed class ResultStage : Component
{
    /// <summary>Light and ribbon for a victory and for a defeat.</summary>
    public List<SceneObject> groupWin = [], groupLose = [];

    /// <summary>Places of the player's singer, the companion and the opponent.</summary>
    public SceneObject own, companion, other;

    /// <summary>Texts on the ribbons.</summary>
    public List<Text> gameResultText = [];

    public void Show(bool isWon, string words, InUseCharacterResource? singer, InUseCharacterResource? rival)
    {
        groupWin.ForEach(o => o.SetActive(isWon));
        groupLose.ForEach(o => o.SetActive(!isWon));
        gameResultText.ForEach(text => text.Set(words));
        StartRoutine(StageFigures.Invite(this, own, singer ?? SelectedCharacterResource.Instance.Player, isWon ? "win" : "lose"));
        var friend = SelectedCharacterResource.Instance.Companion;
        StartRoutine(StageFigures.Invite(this, companion, friend, "idle"));
        if (rival is not null && rival.Resource != friend.Resource)   // the companion may have been the opponent, too
            StartRoutine(StageFigures.Invite(this, other, rival, "idle"));
    }
}
