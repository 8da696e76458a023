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

    /// <param name="words">Text on the ribbon.</param>
    /// <param name="singer">Null for the singer that the player has chosen.</param>
    /// <param name="friend">Null for the companion that the player has chosen.</param>
    /// <param name="rival">Null if nobody sang against the player.</param>
    public void Show(bool isWon, string words, InUseCharacterResource? singer, InUseCharacterResource? friend, InUseCharacterResource? rival)
    {
        groupWin.ForEach(o => o.SetActive(isWon));
        groupLose.ForEach(o => o.SetActive(!isWon));
        gameResultText.ForEach(text => text.Set(words));
        StartRoutine(StageFigures.Invite(this, own, singer ?? SelectedCharacterResource.Instance.Player, isWon ? "win" : "lose"));
        friend ??= SelectedCharacterResource.Instance.Companion;
        StartRoutine(StageFigures.Invite(this, companion, friend, "idle"));
        if (rival is not null && rival.Resource != friend.Resource)
            StartRoutine(StageFigures.Invite(this, other, rival, "idle"));
    }
}
